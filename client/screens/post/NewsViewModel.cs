namespace Corvel.UI;

/// <summary>One piece of news.</summary>
public sealed class NewsViewModel(NewsDefinition news, bool isExpanded, ILocalizationProvider texts, PlayerModel player, IContentManager content) : IViewModel
{
    public string Id => news.Id;

    public string Title => news.Title ?? "";

    public string Subtitle => news.Subtitle ?? "";

    public string Content => news.Content ?? "";

    /// <summary>A picture that the game has, or that the content lists.</summary>
    public string Thumbnail => news.HasPhoto ? "" : news.Thumbnail ?? "";

    /// <summary>The web address of one that it has not.</summary>
    public string Photo => news.HasPhoto ? news.Thumbnail! : "";

    public string DisplayDateText => PostDate.Format(texts, news.DisplayFrom);

    public bool IsExpanded => isExpanded;

    public bool IsUnseen => !player.Seen.IsSeen(news.Id, SeenItemType.News);

    public bool CanClaim => news.HasRewards && !player.Seen.IsClaimed(news.Id, SeenItemType.News);

    public IReadOnlyList<InventoryItem> Rewards => CanClaim
        ? [.. InventoryParser.CreateInventoryFromDefinitions(InventoryParser.ParseWhatStillExists(news.Rewards!, allowProperties: true, content), content, null).Entries]
        : [];

    public bool HasLink => news.HasExternalLink;

    /// <summary>News come to everybody, also of what is still closed to a beginner.</summary>
    public bool IsLinkOpen => NewsPaper.FindWay(news, content) is not { } way || Doors.FindLock(player, way) is null;

    public bool HasWays => HasLink || CanClaim;

    public string LinkText => news.ExternalLinkText ?? "";
}
