namespace Corvel.Model.Ged;

/// <summary>A tower of the lab, which players climb floor by floor.</summary>
[ContentType("Lab Variants", "Lab", "{ContentType}", true)]
public sealed class LabVariantDefinition : IGameDataEntry, IValidData
{
    [StringValidation(@"^[\w\d\-]+$")]
    public string Id { get; init; } = null!;

    public void ThrowIfInvalid() => Id.ThrowIfNullOrEmpty(nameof(Id));
}
