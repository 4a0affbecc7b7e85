namespace Corvel.Model.Ged.Events;

/// <summary>Leads to a place where the tokens of an event are earned or spent.</summary>
[ContentType("Token Event Link", "Events", "{ContentType}", true)]
public sealed record TokenEventLinkDefinition
{
    public string Label { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string TargetIconPath { get; init; } = "";

    public string TargetStateId { get; init; } = "";

    /// <summary>The name of a <see cref="FeatureUnlock"/>; empty when the link needs none.</summary>
    public string RequiredFeatureUnlock { get; init; } = "";

    public string EventStoreRootId { get; init; } = "";

    public string StoreSectionId { get; init; } = "";
}
