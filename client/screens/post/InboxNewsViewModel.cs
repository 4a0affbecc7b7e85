/*
 * Works out what the post shows from the player's live inbox and seen news, and from a copy of the
 * news handed in. The controller sets ViewState, News, OpenLetterId and ExpandedId and then binds;
 * the other properties are computed anew at each reading. Rows are therefore made fresh each time
 * and keep the folded or unfolded state they were made with. The list of the page that is not
 * shown is empty.
 */
namespace Corvel.UI;

/// <summary>The player's letters, and the news of the town.</summary>
public sealed class InboxNewsViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly ILocalizationProvider _texts;
    readonly IContentManager _content;

    public InboxNewsViewModel(PlayerModel player, ILocalizationProvider texts, IContentManager content, IEnumerable<NewsDefinition> news)
    {
        (_player, _texts, _content, News) = (player, texts, content, [.. news]);
        // One unclaimed letter is enough to open on the letters; without any, the news come first,
        // even if there are none.
        ViewState = Letters.Exists(letter => !letter.IsClaimed) ? InboxNewsViewState.Inbox : InboxNewsViewState.News;
    }

    public InboxNewsViewState ViewState { get; set; }

    /// <summary>Those of today.</summary>
    public IReadOnlyList<NewsDefinition> News { get; set; }

    /// <summary>The letter that is unfolded; none when empty.</summary>
    public string OpenLetterId { get; set; } = "";

    /// <summary>The news that are unfolded; none when empty.</summary>
    public string ExpandedId { get; set; } = "";

    /// <summary>
    /// Both numbers are counted from Letters and News themselves, since the lists of rows are empty
    /// on the other page and would give 0 there.
    /// </summary>
    public IEnumerable<TabViewModel> Tabs =>
    [
        new(InboxNewsViewState.Inbox, "Post.Tab.Letters", ViewState == InboxNewsViewState.Inbox, Letters.Count(letter => !letter.IsClaimed)),
        new(InboxNewsViewState.News, "Post.Tab.News", ViewState == InboxNewsViewState.News, News.Count(news => !_player.Seen.IsSeen(news.Id, SeenItemType.News))),
    ];

    /// <summary>The newest first, and what is dealt with last.</summary>
    public IEnumerable<InboxViewModel> InboxViewModels => ViewState == InboxNewsViewState.News
        ? []
        : Letters.AsEnumerable().Reverse().OrderBy(letter => letter.IsClaimed && letter.Id != OpenLetterId).ThenByDescending(letter => letter.Date)
            .Select(letter => new InboxViewModel(letter, letter.Id == OpenLetterId, _texts, _content));

    /// <summary>One of each kind that still lies in a letter.</summary>
    public IEnumerable<InventoryItem> Gifts =>
        Letters.SelectMany(letter => new InboxViewModel(letter, isOpen: false, _texts, _content).Rewards).DistinctBy(item => item.DefinitionId);

    public IEnumerable<NewsViewModel> NewsDefinitions => ViewState == InboxNewsViewState.Inbox
        ? []
        : News.Select(news => new NewsViewModel(news, news.Id == ExpandedId, _texts, _player, _content));

    public string Subtitle => ViewState == InboxNewsViewState.News ? _texts.Get("Post.Subtitle.News")
        : Letters.Count(letter => !letter.IsClaimed) is > 0 and var unread ? _texts.Get("Post.Subtitle.Unread", unread)
        : _texts.Get("Post.Subtitle.None");

    public bool HasNoLetters => ViewState == InboxNewsViewState.Inbox && Letters.Count == 0;

    public bool HasNoNews => ViewState == InboxNewsViewState.News && News.Count == 0;

    /// <summary>
    /// Goes by HasRewards, not by what the game still has: a letter whose gifts have all been
    /// dropped still counts, and can be claimed to clear it.
    /// </summary>
    public int ClaimableCount => Letters.Count(letter => !letter.IsClaimed && letter.HasRewards);

    public bool ShouldShowClaimButton => ViewState == InboxNewsViewState.Inbox && ClaimableCount > 0;

    /// <summary>
    /// Never together with the claim button, as one needs a ClaimableCount of 0 and the other more.
    /// With two claimed letters and one unread without reward the count is 0, so the button shows
    /// as soon as no letter is unfolded.
    /// </summary>
    public bool ShouldShowDeleteButton => ViewState == InboxNewsViewState.Inbox && ClaimableCount == 0 && OpenLetterId.Length == 0 && Letters.Exists(letter => letter.IsClaimed);

    List<InboxItem> Letters => _player.Inbox.Items!;
}
