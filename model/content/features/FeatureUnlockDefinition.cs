namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>When a feature opens for a player, if it is on at all.</summary>
[ContentType("Feature Unlocks", "Balancing", "{ContentType}", true)]
public sealed class FeatureUnlockDefinition : IGameDataEntry, IRuleAvailabilityDefinition
{
    public FeatureUnlockDefinition()
    {
    }

    public FeatureUnlockDefinition(
        string id, FeatureUnlock feature, bool masterEnabled, string howToUnlock, string? requirement)
    {
        Id = id;
        Feature = feature;
        MasterEnabled = masterEnabled;
        HowToUnlock = howToUnlock;
        AvailabilityRule = requirement;
    }

    public string Id { get; init; } = null!;

    public FeatureUnlock Feature { get; init; }

    /// <summary>Off closes the feature to everybody, whatever the rule says.</summary>
    public bool MasterEnabled { get; init; }

    /// <summary>The text that tells players what to do for it.</summary>
    public string HowToUnlock { get; init; } = "";

    [JsonProperty("Requirement")]
    public string? AvailabilityRule { get; init; }

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);
}
