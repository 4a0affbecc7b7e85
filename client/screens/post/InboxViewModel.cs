namespace Corvel.UI;

/// <summary>One letter.</summary>
public sealed class InboxViewModel(InboxItem letter, bool isOpen, ILocalizationProvider texts, IContentManager content) : IViewModel
{
    public string Id => letter.Id;

    public string Title => Read(letter.Title);

    /// <summary>Who wrote it, and when.</summary>
    public string From => Sender.Length == 0 ? PostDate.Format(texts, letter.Date) : texts.Get("Post.From", Sender, PostDate.Format(texts, letter.Date));

    /// <summary>That of the hero who wrote it; none when it is from anybody else.</summary>
    public IEnumerable<GachaFaceViewModel> Face => content.GetCharacterProvider().Definitions
        .Where(hero => texts.Get(hero.RosterNameKey!) == Sender).Take(1)
        .Select(hero => new GachaFaceViewModel(hero));

    public bool HasFace => Face.Any();

    public string Message => Read(letter.Message);

    public bool IsOpen => isOpen;

    public bool IsClaimed => letter.IsClaimed;

    public bool HasRewardToClaim => Rewards.Count > 0;

    /// <summary>What still lies in it, without things that the game has dropped since.</summary>
    public IReadOnlyList<InventoryItem> Rewards { get; } = letter.IsClaimed || !letter.HasRewards
        ? []
        : [.. InventoryParser.CreateInventoryFromDefinitions(InventoryParser.ParseWhatStillExists(letter.Rewards!, allowProperties: true, content), content, null).Entries];

    public RowState State => letter.IsClaimed ? RowState.Done : RowState.Ready;

    string Sender => Read(letter.ShortDescription);

    string Read(string? text) => string.IsNullOrEmpty(text) ? "" : letter.IsLocalized ? texts.Get(text) : text;
}
