namespace Corvel.UI;

/// <summary>Marks a member that follows the clock: bindings that show it read it again after so many seconds.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class BindingUpdateIntervalAttribute(float intervalSeconds) : Attribute
{
    public float IntervalSeconds { get; } = intervalSeconds;
}
