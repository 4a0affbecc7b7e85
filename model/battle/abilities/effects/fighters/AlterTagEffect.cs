/*
 * Adds a tag to the target, removes one or clears them all, as the definition's Operation says.
 * The change goes straight to the target's tag controller, without an animation or a reaction.
 */
namespace Corvel.Model.Battle.Ability.Effects;

using System.ComponentModel;

/// <summary>Changes the target's tags for the rest of the battle, also when the target is dead.</summary>
public sealed class AlterTagEffect : IEffect<IBattleEntity>
{
    readonly AlterTagEffectDefinition _effectDefinition;

    public AlterTagEffect(AlterTagEffectDefinition effectDefinition)
    {
        effectDefinition.ThrowIfInvalid();
        _effectDefinition = effectDefinition;
    }

    public void Execute(IBattleEntity target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull("");
        abilityContext.ThrowIfNull("");
        // Each target must have a tag controller; there is no fallback for one without.
        var tags = target.EntityTagController!;
        switch (_effectDefinition.Operation)
        {
            case AlterTagOperation.AddTag:
                tags.AddTag(_effectDefinition.TagData);
                break;
            case AlterTagOperation.RemoveTag:
                tags.RemoveTag(_effectDefinition.TagData);
                break;
            // Clear ignores TagData, which only the other two operations read.
            case AlterTagOperation.Clear:
                tags.Clear();
                break;
            default:
                throw new InvalidEnumArgumentException("operation");
        }
    }
}
