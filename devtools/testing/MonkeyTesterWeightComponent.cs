namespace Corvel.DevTools;

/// <summary>How often the tester chooses what its object offers, where no list of weights names it.</summary>
public sealed class MonkeyTesterWeightComponent : Component
{
    public double Weight { get; set; } = 1;
}
