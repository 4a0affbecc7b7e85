/*
 * Turns the player's touches on letters and news into changes of one InboxNewsViewModel, shown by
 * Bind, and into commands run through CommandPipeline. InitializeAsync has to come before the
 * handlers, which take _viewModel for granted. From then until FinalizeAsync, FollowPost hears the
 * executed commands and binds again when the post has changed. Letters are folded through
 * CloseInboxMessage, which also marks them read, and gifts go through Collect, which gets the
 * claiming as a callback.
 */
namespace Corvel.UI;

/// <summary>Here the player reads letters and news, and takes what came with them.</summary>
public sealed class InboxNewsViewController : CorvelViewControllerBase
{
    [Inject] NewsPaper _newsPaper = null!;

    InboxNewsViewModel? _viewModel;
    ResourcePreloader? _pictures;
    int _lettersShown;

    List<InboxItem> Letters => Player.Inbox.Items!;

    public override Task InitializeAsync()
    {
        // The constructor picks the page, and on that of the news InboxViewModels is empty, so
        // below a letter is unfolded only if one is unclaimed.
        OverrideViewModel(_viewModel = new(Player, Localization, CommandPipeline.ContentManager!, _newsPaper.GetShownNews()));
        // The newest lies open on the counter.
        _viewModel.OpenLetterId = _viewModel.InboxViewModels.FirstOrDefault(letter => !letter.IsClaimed)?.Id ?? "";
        _pictures = new(IocContainer);
        // Nobody waits for a picture that is slow or missing.
        foreach (var gift in _viewModel.Gifts) _pictures.PreloadSpritesAsync([gift]).Forget();
        _lettersShown = Letters.Count;
        // Taking the handler off first keeps a second initialization from subscribing it twice; if
        // it was not there, nothing happens.
        CommandPipeline.OnCommandExecuted -= FollowPost;
        CommandPipeline.OnCommandExecuted += FollowPost;
        return base.InitializeAsync();
    }

    /// <summary>Whoever leaves has read what is unfolded.</summary>
    public override Task FinalizeAsync()
    {
        // Comes before the closing, whose command FollowPost would otherwise still hear.
        CommandPipeline.OnCommandExecuted -= FollowPost;
        CloseInboxMessage();
        _pictures?.Dispose();
        return base.FinalizeAsync();
    }

    public void SelectViewState(SelectInboxNewsStateCommand command)
    {
        Tooltips?.CloseAllTooltips();
        // Folds the letter before its page is left. ExpandedId stays, so unfolded news are still
        // unfolded when the player turns back.
        CloseInboxMessage();
        _viewModel!.ViewState = command.State;
        ShowFromTop();
    }

    /// <summary>Whoever has a piece of news open goes back to the others first.</summary>
    public override Task ChangeStateAsync(ChangeStateCommand command)
    {
        // On the page of letters NewsDefinitions is empty, so an ExpandedId left from the news
        // does not hold up the exit.
        if (command.GetChangeType() != CommandStateChangeType.Exit || _viewModel?.NewsDefinitions.Any(news => news.IsExpanded) != true)
            return base.ChangeStateAsync(command);
        _viewModel.ExpandedId = "";
        Bind();
        return Task.CompletedTask;
    }

    // --- Letters ---

    public void ReadInboxMessage(ReadInboxMessageClientCommand command)
    {
        // Asked before the closing, which empties OpenLetterId; asked later, a second touch would
        // unfold the letter again instead of folding it.
        var isOpen = _viewModel!.OpenLetterId == command.SelectedId;
        CloseInboxMessage();
        if (!isOpen) _viewModel.OpenLetterId = command.SelectedId;
        Bind();
    }

    public void ClaimInboxReward(ClaimInboxRewardClientCommand command)
    {
        Tooltips?.CloseAllTooltips();
        var letter = Player.Inbox.Find(command.InboxId)!;
        Collect(Owner, RewardsOf(letter.Rewards!), () => Claim(letter));
        Bind();
    }

    public void ClaimAllInboxRewards(ClaimAllInboxRewardsClientCommand command)
    {
        // A fixed list, because claiming changes what the query looks for: run again afterwards,
        // it would miss these letters, and the test for a single one would fail.
        var unclaimed = Letters.Where(letter => letter is { HasRewards: true, IsClaimed: false }).ToList();
        Collect(Owner, unclaimed.SelectMany(letter => RewardsOf(letter.Rewards!)), () => unclaimed.ForEach(Claim));
        if (unclaimed is [var single]) Unfold(single);
        else Bind();
    }

    public async Task DeleteClaimedInboxMessages(DeleteClaimedInboxMessagesClientCommand command)
    {
        var question = new ConfirmationViewModel("Post.Delete.Title", "Post.Delete.Text", "Post.Delete.Button", "Generic.Button.Cancel");
        if (await OpenPopupAsync("GenericConfirmation", question) is true)
            CommandPipeline.ExecuteCommand(new DeleteClaimedInboxMessagesCommand(Player));
        Bind();
    }

    // --- News ---

    public void SelectExpandedNews(SelectExpandedNewsCommand command)
    {
        // This row was made before the touch, so IsExpanded tells how the news lay until now. With
        // a gift, the first touch unfolds, the second collects and leaves it unfolded, and once it
        // is claimed the next finds CanClaim false and folds.
        var news = _viewModel!.NewsDefinitions.First(news => news.Id == command.SelectedId);
        if (!news.IsExpanded)
        {
            _viewModel.ExpandedId = news.Id;
            if (news.IsUnseen)
                CommandPipeline.ExecuteCommand(new MarkAsSeenCommand(Player, news.Id, SeenItemType.News, 0));
        }
        else if (!news.CanClaim) _viewModel.ExpandedId = "";
        else if (_newsPaper.GetShownNews().FirstOrDefault(shown => shown.Id == news.Id) is { } shown)
            Collect(Owner, RewardsOf(shown.Rewards!), () => CommandPipeline.ExecuteCommand(new ClaimNewsRewardCommand(Player, news.Id, NewsPaper.English)));
        else
        {
            // The view model still holds these news, but the paper, asked anew, no longer shows
            // them, for instance because their time ran out while the screen was open.
            _viewModel.ExpandedId = "";
            Tell("Post.News.TooLate");
        }
        Bind();
    }

    public async Task OpenExternalLink(OpenNewsLinkCommand command)
    {
        // Looked up in the paper, not in the view model, so a touch on news that have run out
        // since does nothing.
        var news = _newsPaper.GetShownNews().FirstOrDefault(news => news.Id == command.SelectedId);
        if (news is null) return;
        if (NewsPaper.FindWay(news, CommandPipeline.ContentManager!) is { } way) await DeepLinkToState(new DeepLinkToStateClientCommand { DeepLink = way });
        else ApplicationURL.OpenURL(news.ExternalLinkUrl!.OriginalString);
    }

    /// <summary>The post may come while the player stands at the counter, and with a new day other news.</summary>
    void FollowPost(IModelCommand command)
    {
        // Fresh news are bound even when the number of letters is the same. After any other
        // command only a changed number counts, say 4 instead of 3.
        if (command is SendDailyLoginEventCommand) _viewModel!.News = [.. _newsPaper.GetShownNews()];
        else if (Letters.Count == _lettersShown) return;
        _lettersShown = Letters.Count;
        Bind();
    }

    /// <summary>A gift does not come without its words.</summary>
    void Unfold(InboxItem letter)
    {
        CloseInboxMessage();
        _viewModel!.OpenLetterId = letter.Id;
        Bind();
        // The row is found by its open view model, so Bind must have run, and on the page of
        // letters; otherwise First finds none and throws.
        var sheet = Owner.AllInChildren<DataContext>().First(row => row.ViewModelInstance is InboxViewModel { IsOpen: true });
        var list = sheet.Owner.InParents<ScrollView>()!;
        Layout.RebuildNow(list.Content!.Owner);
        list.AlignToObject(sheet.Owner.Get<Rectangle>()!, animate: false);
    }

    /// <summary>A letter counts as read when it is folded. One with a reward stays as it is: to mark it would destroy the reward.</summary>
    void CloseInboxMessage()
    {
        if (_viewModel is null) return;
        if (Player.Inbox.Find(_viewModel.OpenLetterId) is { IsClaimed: false, HasRewards: false } letter)
            CommandPipeline.ExecuteCommand(new MarkInboxMessageSeenCommand(Player, letter.Id));
        _viewModel.OpenLetterId = "";
    }

    /// <summary>What has left the game since is left out.</summary>
    IEnumerable<ItemAmountDefinition> RewardsOf(string rewards) =>
        InventoryParser.ParseWhatStillExists(rewards, allowProperties: true, CommandPipeline.ContentManager!);

    void Claim(InboxItem letter)
    {
        // Asked when the callback runs, not when it is made, so a letter claimed in between is not
        // claimed again.
        if (!letter.IsClaimed) CommandPipeline.ExecuteCommand(new ClaimInboxMessageRewardCommand(Player, letter.Id));
    }

    void ShowFromTop()
    {
        Bind();
        foreach (var list in Owner.AllInChildren<ScrollView>()) list.NormalizedPosition = new(0, 1);
    }
}
