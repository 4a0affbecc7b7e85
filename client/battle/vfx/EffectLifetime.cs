namespace Corvel.Common.Effects;

/// <summary>When an effect ends by itself.</summary>
public enum EffectLifetime
{
    UntilSetTime = 0,

    /// <summary>When the last of its particles is gone.</summary>
    UntilLongestEffect = 1,

    Unlimited = 2,
}
