namespace Corvel.UI;

/// <summary>One letter.</summary>
public sealed class InboxViewModel(InboxItem letter, bool isOpen, ILocalizationProvider texts, IContentManager content) : IViewModel
{
    public string Id => letter.Id;

    public string Title => Read(letter.Title);

    /// <summary>Who wrote it, and when.</summary>
    public string From => texts.Get("Post.From", Read(letter.ShortDescription), PostDate.Format(texts, letter.Date));

    public string Message => Read(letter.Message);

    public bool IsOpen => isOpen;

    public bool IsClaimed => letter.IsClaimed;

    public bool HasRewardToClaim => Rewards.Count > 0;

    /// <summary>What still lies in it, without things that the game has dropped since.</summary>
    public IReadOnlyList<InventoryItem> Rewards { get; } = letter.IsClaimed || !letter.HasRewards
        ? []
        : [.. InventoryParser.CreateLocalOnlyInventoryFromString(letter.Rewards!, content, null).Entries.Where(item => content.ItemIdExists(item.DefinitionId))];

    public RowState State => letter.IsClaimed ? RowState.Done : RowState.Ready;

    public string IconPath => HasRewardToClaim ? "items/Gift" : "icons/Inbox";

    string Read(string? text) => string.IsNullOrEmpty(text) ? "" : letter.IsLocalized ? texts.Get(text) : text;
}
