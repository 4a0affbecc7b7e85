/*
 * Carries a tag text and the operation to perform with it; the constructor rejects an empty text
 * or an undefined operation, but the init setters check nothing.
 */
namespace Corvel.Model.Ged.Ability;

public readonly record struct AlterTagEffectDefinition : IValidData
{
    public AlterTagEffectDefinition(AlterTagOperation operation, string tagData)
    {
        Operation = operation;
        TagData = tagData;
        ThrowIfInvalid();
    }

    public AlterTagOperation Operation { get; init; }

    public string TagData { get; init; }

    public void ThrowIfInvalid()
    {
        TagData.ThrowIfNullOrEmpty("");
        Operation.ThrowIfNotDefined("");
    }
}
