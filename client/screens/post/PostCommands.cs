namespace Corvel.UI;

/// <summary>Turns from the letters to the news, or back.</summary>
public sealed record SelectInboxNewsStateCommand : IClientCommand
{
    public InboxNewsViewState State;
}

/// <summary>Unfolds a letter, or folds it again.</summary>
public sealed record ReadInboxMessageClientCommand : IClientCommand
{
    public string SelectedId = "";
}

/// <summary>Takes what lies in a letter.</summary>
public sealed record ClaimInboxRewardClientCommand : IClientCommand
{
    public string InboxId = "";
}

/// <summary>Takes what lies in all letters.</summary>
public sealed record ClaimAllInboxRewardsClientCommand : IClientCommand;

/// <summary>Throws away the letters that are read and emptied.</summary>
public sealed record DeleteClaimedInboxMessagesClientCommand : IClientCommand;

/// <summary>Unfolds a piece of news; touched again, takes what comes with it, then folds it.</summary>
public sealed record SelectExpandedNewsCommand : IClientCommand
{
    public string SelectedId = "";
}

/// <summary>Goes where a piece of news leads.</summary>
public sealed record OpenNewsLinkCommand : IClientCommand
{
    public string SelectedId = "";
}
