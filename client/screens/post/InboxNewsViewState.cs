namespace Corvel.UI;

/// <summary>The pages of the post.</summary>
public enum InboxNewsViewState
{
    Inbox = 0,
    News = 1,
}
