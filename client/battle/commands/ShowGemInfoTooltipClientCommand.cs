/*
 * Captures the gem together with its world position at construction, so WorldPos keeps that value
 * even if the gem moves afterwards.
 */
namespace Corvel.Battle;

using System.Numerics;

/// <summary>Explains a gem of the board.</summary>
public sealed class ShowGemInfoTooltipClientCommand : IClientCommand
{
    public ShowGemInfoTooltipClientCommand(GemController gemController)
    {
        ArgumentNullException.ThrowIfNull(gemController);
        (Gem, WorldPos) = (gemController, gemController.Owner.WorldPosition);
    }

    public GemController Gem { get; }

    public Vector3 WorldPos { get; }
}
