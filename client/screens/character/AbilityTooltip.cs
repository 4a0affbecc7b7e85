namespace Corvel.UI;

using Corvel.Engine;
using Corvel.Model;
using Corvel.Model.Battle.Ability.TemporaryEffects;
using Orlend.Sdk.Math;

/// <summary>Explains a hero or an enemy: its abilities, its numbers and what it is under.</summary>
public sealed class AbilityTooltip : Component
{
    (string DefinitionId, string LocalId)? shown;

    public bool IsShown => shown is not null;

    /// <summary>Closes the tooltip when it shows this owner already; else shows the owner.</summary>
    /// <returns>Whether it is open now.</returns>
    public bool ToggleTooltip(
        string ownerDefinitionId, string ownerLocalId, string ownerDisplayName, FactionColor ownerFaction, int ownerLevel,
        FixedPoint ownerCurrentHealth, FixedPoint ownerMaxHealth, FixedPoint ownerAttack, IReadOnlyTemporaryEffectController? temporaryEffects)
    {
        if (shown == (ownerDefinitionId, ownerLocalId))
        {
            DisableTooltip();
            return false;
        }
        shown = (ownerDefinitionId, ownerLocalId);
        Owner.SetActive(true);
        return true;
    }

    public bool ToggleTooltip(
        string ownerDefinitionId, string ownerLocalId, string ownerDisplayName, FactionColor ownerFaction, int ownerLevel,
        IReadOnlyTemporaryEffectController? temporaryEffects) =>
        ToggleTooltip(ownerDefinitionId, ownerLocalId, ownerDisplayName, ownerFaction, ownerLevel, 0, 0, 0, temporaryEffects);

    public void DisableTooltip()
    {
        shown = null;
        Owner.SetActive(false);
    }
}
