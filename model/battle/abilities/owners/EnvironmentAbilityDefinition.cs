namespace Corvel.Model.Battle.Ability;

/// <summary>What a relic contributes to a battle: the owner id of its abilities in the content.</summary>
public class EnvironmentAbilityDefinition
{
    public EnvironmentAbilityDefinition()
    {
    }

    public EnvironmentAbilityDefinition(string abilityDefitionId)
    {
        abilityDefitionId.ThrowIfNullOrEmpty("");
        AbilityDefitionId = abilityDefitionId;
    }

    public virtual string AbilityDefitionId { get; set; } = "";
}
