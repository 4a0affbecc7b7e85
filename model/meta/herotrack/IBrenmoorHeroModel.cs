namespace Corvel.Model.BrenmoorHero;

/// <summary>Where the player stands on the track on which the whole roster gains levels together.</summary>
public interface IBrenmoorHeroModel : IModel
{
    LevelUpTrack LevelUpTrack { get; }

    int MinLevel { get; }

    int MaxLevel { get; }

    int CurrentRosterLevel { get; }

    bool CanEnterBrenmoorHeroLevelUpTrack(ICharacterInventory characterInventory);

    bool IsOnBrenmoorHeroTrack { get; }

    LevelUpValidationResult GetLevelUpValidationResult(InventoryItemCollection inventory, IContentManager contentManager);
}
