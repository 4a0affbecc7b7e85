namespace Corvel.Model;

/// <summary>Works out what a place of a portal run pays, as an item text.</summary>
public interface IRewardBuilder
{
    void SetAverageHeroLevel(int averageHeroLevel);

    void SetPortalStageNumber(int stageNumber);

    void SetPortalBattleType(PortalBattleType battleType);

    string Build();
}
