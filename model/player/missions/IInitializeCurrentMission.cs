namespace Corvel.Model;

/// <summary>The mission as the modes set it up and battles end it.</summary>
public interface IInitializeCurrentMission
{
    /// <summary>Allowed once for each battle.</summary>
    void SetBattleResult(EndResult result);

    /// <param name="rewards">What a victory brings, as an item text; loot drops are opened at once.</param>
    /// <param name="enemyGridState">The enemies of an earlier attempt, with whom the battle goes on.</param>
    void Initialize(
        string id,
        GameplayMode gameplayMode,
        BattleLevelDefinition battleLevel,
        IContentManager contentManager,
        string rewards,
        IModelManager modelManager,
        string battleBackgroundPrefab,
        string? musicId,
        IRandomModelProvider lootDropRandomModel,
        IGachaModel gachaModel,
        IAvailabilityResolverModel availabilityResolver,
        string? battleTransitionPopup = null,
        EnemyGridState? enemyGridState = null,
        ILoggingService? logger = null,
        int? difficulty = null,
        string? difficultyId = null);
}
