/*
 * Puts a letter from customer support into the player's inbox, with optional rewards. FindObstacle
 * tests what can be told without game content: that the inbox exists and the reward string parses.
 * Execute repeats this and adds the checks that need content, rewriting the rewards to fit the
 * player on the way. A fault is logged and no letter is added.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Customer support writes to the player. What cannot be sent is logged and dropped, so that later commands still arrive.</summary>
public sealed class InboxMessageSupportCommand(
    PlayerModel player, string title, string shortDescription, string message, string? rewards) : SupportCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("Title")] string _title = title;
    [JsonProperty("ShortDescription")] string _shortDescription = shortDescription;
    [JsonProperty("Message")] string _message = message;
    [JsonProperty("Rewards")] string? _rewards = rewards;

    public InboxMessageSupportCommand() : this(null!, "", "", "", null) { }

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    /// <summary>
    /// The parsed items are discarded here; the message is all that counts.
    /// </summary>
    public override string? FindObstacle() => FindMissing() ?? ReadRewards(_rewards, out _);

    public override void Execute(ModelCommandContext context)
    {
        // CheckRewards rewrites its argument, so it works on a local copy and the serialized field
        // keeps what was sent.
        var rewards = _rewards;
        // FindMissing must come first, because CheckRewards reads the player without a null test.
        if ((FindMissing() ?? CheckRewards(ref rewards, context)) is { } fault)
        {
            context.BroxContext.LoggingService.Error(() => fault);
            return;
        }
        // The command's own id becomes the letter's id. IsLocalized stays false, so the texts
        // count as plain text and not as translation keys.
        _player!.Ref!.Inbox.Items!.Add(new InboxItem
        {
            Id = Id.ToString("D"),
            Title = _title,
            ShortDescription = _shortDescription,
            Message = _message,
            Rewards = rewards,
            Date = context.Time,
        });
    }

    /// <summary>
    /// Each test relies on the one before it, from player to inbox to list.
    /// </summary>
    string? FindMissing() => _player?.Ref is not { } player ? "Player is null"
        : player.Inbox is null ? "Inbox is null"
        : player.Inbox.Items is null ? "Items is null"
        : null;

    /// <summary>
    /// Returns null if the string is fine and otherwise the fault. A null or blank string is fine
    /// and yields an empty list, because a letter need not carry rewards. A string that parses to
    /// no items is a fault.
    /// </summary>
    static string? ReadRewards(string? rewards, out List<ItemAmountDefinition> items)
    {
        items = [];
        if (string.IsNullOrWhiteSpace(rewards)) return null;
        if (!InventoryParser.TryParseToItemDefinitions(rewards, out var read, allowProperties: true)) return "Could not parse reward string: " + rewards;
        // Assigned after a successful parse, so a failed one leaves the caller with an empty list.
        items = read;
        return items.Count == 0 ? "Given reward string yielded no rewards: " + rewards : null;
    }

    /// <summary>Writes the rewards as this player can take them, and tells what is wrong with them.</summary>
    string? CheckRewards(ref string? rewards, ModelCommandContext context)
    {
        if (ReadRewards(rewards, out var items) is { } mistake) return mistake;
        if (items.Count == 0) return null;
        // Unknown ids are refused before the steps below look the items up in the content.
        if (items.Find(item => !context.ContentManager.ItemIdExists(item.DefinitionId)) is { } unknown)
            return "Reward string contains undefined item Id: " + unknown.DefinitionId;

        // On this track the roster shares one level, so a level written into a character reward is
        // removed.
        var levelsFollowTrack = _player!.Ref!.BrenmoorHeroModel is { LevelUpTrack: LevelUpTrack.BrenmoorHero };
        // The level is dropped first, then a missing character rarity is filled in. Items of other
        // types keep what they had in the first step.
        items =
        [
            .. items
                .Select(item => levelsFollowTrack && item.ItemType == ItemType.Character ? item.WithoutLevel() : item)
                .Select(item => item.WithDefaultCharacterRarityIfMissing(context.ContentManager)),
        ];
        // The string is written before the ranges are checked. That does no damage on a fault,
        // since Execute then drops the local copy.
        rewards = InventoryParser.CreateStringFromItemAmountDefinitions(items, includeProperties: true);
        foreach (var item in items)
        {
            // The adapted items are checked, not the ones that were sent, and the first fault ends
            // the search.
            if (!item.AreLevelAndRarityRangesValid(context.ContentManager, out var fault)) return fault;
        }
        return null;
    }
}
