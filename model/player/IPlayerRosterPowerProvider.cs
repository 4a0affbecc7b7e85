namespace Corvel.Model;

/// <summary>Tells how strong the player's best heroes are, by which enemies and rewards grow.</summary>
public interface IPlayerRosterPowerProvider : IModel
{
    double GetAverageHeroLevel(IConfigProvider configProvider);

    Rarity GetAverageHeroRarity(IConfigProvider configProvider);
}
