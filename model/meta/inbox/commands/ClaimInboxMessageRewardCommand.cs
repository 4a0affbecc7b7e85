/*
 * Hands the rewards of one inbox letter to the player's main inventory and marks the letter as
 * claimed. A letter without rewards is just marked.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player takes what lies in a letter.</summary>
public sealed class ClaimInboxMessageRewardCommand(PlayerModel playerModel, string id) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] string _id = id;

    public ClaimInboxMessageRewardCommand() : this(null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var item = player.Inbox.Find(_id)
            ?? throw new InvalidOperationException("Failed to consume inbox reward, inbox message did not exist " + _id);
        // The flag is what prevents a second payout, so it is tested before anything is given.
        if (item.IsClaimed)
            throw new InvalidOperationException("Failed to consume inbox reward, inbox message was already claimed " + _id);
        // The rewards go out before the mark is set. If receiving them throws, the letter is still
        // unclaimed.
        if (item.HasRewards) player.MainInventory.ReceiveWhatStillExists(item.Rewards!, allowProperties: true, context);
        item.SetClaimed();
    }
}
