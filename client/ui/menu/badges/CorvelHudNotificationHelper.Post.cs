namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject(optional: true)] NewsPaper? _newsPaper;

    /// <summary>A letter waits, or news that the screen would show.</summary>
    public bool ShouldShowInboxNewsNotification() =>
        _player.Inbox.Items!.Exists(letter => !letter.IsClaimed)
        || _newsPaper?.GetShownNews().Any(news => !_player.Seen.IsSeen(news.Id, SeenItemType.News)) == true;
}
