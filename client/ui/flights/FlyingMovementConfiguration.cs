namespace Corvel.UI;

/// <summary>How rewards fly. Lengths are in units of the world, speeds for each fixed step.</summary>
[SettingGroup]
public sealed class FlyingMovementConfiguration
{
    public string Name { get; set; } = "";

    /// <summary>Seconds before the first one turns towards its target.</summary>
    public float SeekDelay { get; set; }

    /// <summary>The most that fly for one reward, however much it is.</summary>
    public int MaxAmountOfEffects { get; set; }

    public float DelayBetweenEffects { get; set; }

    /// <summary>So near counts as arrived.</summary>
    public float TargetReachedToleranceDistance { get; set; }

    /// <summary>How hard they burst apart.</summary>
    public float StartUpVelocity { get; set; }

    /// <summary>The share of its speed that one loses in a second.</summary>
    public float Drag { get; set; }

    public float AttractForce { get; set; }
}
