namespace Corvel.Tutorial;

/// <summary>What a step waits for cannot happen any more: the run ends there, and the player may meet the tutorial again.</summary>
public sealed class TutorialOverException(string reason) : Exception(reason);
