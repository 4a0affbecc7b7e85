namespace Corvel.UI;

using System.Numerics;

/// <summary>Explains a temporary effect at a place of the world, or stops doing so.</summary>
public readonly record struct ToggleTemporaryEffectTooltipClientCommand(TemporaryEffectId TemporaryEffectId, Vector3 WorldPos) : IClientCommand;
