namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json;

/// <summary>Lengthens a temporary effect, or shortens it when negative.</summary>
public readonly record struct AlterTemporaryEffectDefinition(TemporaryEffectId TemporaryEffectId, string? Arg1)
    : IValidData, ITemporaryEffectAlteration
{
    [JsonIgnore]
    public int AlterationValue => AddTemporaryEffectDefinition.ConvertStringToType<int>(Arg1, "");

    public void ThrowIfInvalid()
    {
    }
}
