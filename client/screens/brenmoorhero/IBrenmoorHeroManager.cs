namespace Corvel.UI.BrenmoorHero;

/// <summary>The track on which the whole roster gains levels together, as screens see it.</summary>
public interface IBrenmoorHeroManager
{
    int MinLevel { get; }

    int MaxLevel { get; }

    /// <summary>What keeps the roster from its next level.</summary>
    LevelUpValidationResult GetLevelUpAvailabilityState();

    bool CanEnterBrenmoorHeroLevelUpTrack { get; }

    bool IsOnBrenmoorHeroLevelUpTrack { get; }

    /// <summary>Does nothing as long as somebody of the best five is not there yet.</summary>
    void EnterBrenmoorHeroLevelUpTrack();

    /// <summary>The level of every hero on the track; the lowest is 1.</summary>
    int GetCurrentBrenmoorHeroLevel();

    /// <summary>Does nothing where it is not possible.</summary>
    void LevelUpRoster();

    /// <param name="masterUnlocked">Asks whether the game has the feature at all, not whether this player may use it.</param>
    bool IsFeatureUnlocked(bool masterUnlocked);

    IReadOnlyList<ItemAmountDefinition> GetNextLevelUpCost();

    bool CanLevelUpRoster { get; }
}
