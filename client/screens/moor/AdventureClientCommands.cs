namespace Corvel.UI.Adventure.ClientCommands;

/// <summary>What a button of the moor asks for; whichever of its two pages is open answers.</summary>
public abstract record AdventureClientCommand : IClientCommand;

/// <summary>A touch on a book of the shelf.</summary>
public sealed record CampaignCardClickedClientCommand : AdventureClientCommand
{
    public string CampaignId { get; set; } = "";

    /// <summary>Empty for a campaign that is always there.</summary>
    public string EventCampaignId { get; set; } = "";

    public bool IsEventCampaign => !string.IsNullOrEmpty(EventCampaignId);
}

/// <summary>Back to the shelf.</summary>
public sealed record OpenCampaignSelectionViewStateClientCommand : AdventureClientCommand;

/// <summary>What does the chest beside the land count?</summary>
public sealed record TellRewardsClientCommand : AdventureClientCommand;

/// <summary>Where am I?</summary>
public sealed record AlignCameraToPlayerClientCommand : AdventureClientCommand;

/// <summary>A short touch on a tile of the land.</summary>
public sealed record TouchLandClientCommand : AdventureClientCommand
{
    public TileIndex Tile { get; set; }
}

// --- In popups ---

public sealed record StartOrContinueCampaignClientCommand : IClientCommand;

public sealed record RestartCampaignClientCommand : IClientCommand;

public sealed record OpenNextBookClientCommand : IClientCommand;

public sealed record ClaimCampaignQuestRewardsClientCommand : IClientCommand
{
    public string QuestId { get; set; } = "";
}
