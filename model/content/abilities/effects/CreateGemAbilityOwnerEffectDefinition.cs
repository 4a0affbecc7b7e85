namespace Corvel.Model.Ged.Ability;

/// <summary>Turns gems into the special gem of this id.</summary>
public readonly record struct CreateGemAbilityOwnerEffectDefinition : IValidData
{
    public CreateGemAbilityOwnerEffectDefinition(string gemDefinitionId)
    {
        GemDefinitionId = gemDefinitionId;
        ThrowIfInvalid();
    }

    public string GemDefinitionId { get; init; }

    public void ThrowIfInvalid() => GemDefinitionId.ThrowIfNullOrEmpty(nameof(GemDefinitionId));
}
