namespace Corvel.Battle.Match3;

using Corvel.Engine;

/// <summary>Decides when a gem is explained.</summary>
public sealed class GemTooltipController : Component
{
    /// <summary>True if a gem was being explained.</summary>
    public bool TryHideAbilityTooltip() => false;
}
