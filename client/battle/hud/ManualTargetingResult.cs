namespace Corvel.Battle.HUD;

/// <summary>What the player has picked for an ability, if anything had to be picked.</summary>
public readonly record struct ManualTargetingResult(bool SelectionCancelled, ManualTargetSelection Targets);
