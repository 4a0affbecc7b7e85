/*
 * Pays out the rewards of a news item and records the claim, so that a second one is refused.
 * Execute finds the item in the news of the given language, then checks its display condition, its
 * validity period and the player's seen items. Each failed check throws before anything is
 * granted, so the order of checks and changes matters. The item must have been marked as seen
 * beforehand, as MarkAsSeenCommand does.
 */
namespace Corvel.Model.SeenItems;

using Newtonsoft.Json;

/// <summary>The player takes what comes with a piece of news.</summary>
public sealed class ClaimNewsRewardCommand(PlayerModel player, string id, string language) : ModelCommand
{
    static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(5);

    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] string _id = id;
    [JsonProperty] string _language = language;

    public ClaimNewsRewardCommand() : this(null!, "", "") { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player.GetRequired();
        var news = context.ContentManager.GetNews(CorvelLanguageCodeExtension.Parse(_language)).FirstOrDefault(news => news.Id == _id)
            ?? throw new InvalidOperationException("Unknown news definition " + _id);
        if (!string.IsNullOrEmpty(news.DisplayCondition) && !player.EvaluateExpression(news.DisplayCondition))
            throw new InvalidOperationException($"Display condition for news item {news.Id} failed");
        if (!news.IsWithinValidityPeriod(Tolerance, context.Time))
            throw new InvalidOperationException($"Item {news.Id} is not valid at the moment");
        if (!player.Seen.IsSeen(_id, SeenItemType.News))
            throw new InvalidOperationException("Failed to consume news reward, item did not exist " + _id);
        if (player.Seen.IsClaimed(_id, SeenItemType.News))
            throw new InvalidOperationException("Failed to consume news reward, item was already claimed " + _id);
        // News without rewards skips only the payment; it is still claimed below.
        if (news.HasRewards)
            player.MainInventory.ReceiveWhatStillExists(news.Rewards!, allowProperties: false, context);
        player.Seen.Claim(_id, SeenItemType.News);
    }
}
