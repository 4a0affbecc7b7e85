namespace Corvel.Model.Battle;

/// <summary>How long the screen waits for gems that move.</summary>
public enum GemShiftAnimationOption
{
    NoAnimationQueueBlock = 0,
    ShortDelay = 1,
    LongDelay = 2,
}
