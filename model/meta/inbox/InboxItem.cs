namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>A message to the player, perhaps with rewards.</summary>
public sealed class InboxItem
{
    public string Id { get; set; } = null!;

    public string? Title { get; set; }

    public string? ShortDescription { get; set; }

    public string? Message { get; set; }

    /// <summary>Whether the texts are keys to translate.</summary>
    public bool IsLocalized { get; set; }

    public string? Rewards { get; set; }

    public long Date { get; set; }

    /// <summary>The message is dealt with: its rewards are claimed or, without any, it was read.</summary>
    public bool IsClaimed { get; set; }

    [JsonIgnore]
    public bool HasRewards => !string.IsNullOrEmpty(Rewards);

    public void SetClaimed() => IsClaimed = true;
}
