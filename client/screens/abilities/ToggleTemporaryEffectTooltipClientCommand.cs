namespace Corvel.UI;

using System.Numerics;
using Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Explains a temporary effect at a place of the world, or stops doing so.</summary>
public readonly record struct ToggleTemporaryEffectTooltipClientCommand(TemporaryEffectId TemporaryEffectId, Vector3 WorldPos) : IClientCommand;
