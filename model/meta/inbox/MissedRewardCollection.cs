/*
 * Gathers unclaimed rewards of one battlepass or event quest and turns them into a single inbox
 * letter. The factory methods fix the origin, AddAllFrom merges the amounts by definition id, and
 * SendToInboxIfAny writes the letter. The origin's key and id go into the letter's id and into the
 * default text keys.
 */
namespace Corvel.Model;

using System.Globalization;

/// <summary>What somebody has earned and not taken before something ended. It comes by post.</summary>
public sealed class MissedRewardCollection
{
    const string MessageIdFormat = "{0}.{1}.MissedRewards.{2}";

    /// <summary>
    /// Keyed by definition id. The order of first adding is kept and carries over into the reward
    /// string.
    /// </summary>
    readonly OrderedDictionary<string, ItemAmountDefinition> _missedRewards = [];
    readonly string _originId;
    readonly string _originKey;

    MissedRewardCollection(string originKey, string originId) => (_originKey, _originId) = (originKey, originId);

    public static MissedRewardCollection ForBattlepassWithId(string id) => new("Battlepass", id);

    public static MissedRewardCollection ForEventQuestWithId(string id) => new("EventQuests", id);

    public void AddAllFrom(IEnumerable<ItemAmountDefinition> itemAmounts)
    {
        // A known id is merged into its existing entry and keeps its place: coins, gems, coins
        // become two entries, coins first, with the coin amounts added up.
        foreach (var item in itemAmounts)
            _missedRewards[item.DefinitionId] = _missedRewards.TryGetValue(item.DefinitionId, out var known) ? known.WithAddedAmountsFrom(item) : item;
    }

    /// <summary>
    /// A live view of the collected values, not a copy, so later additions show up in it.
    /// </summary>
    public IReadOnlyCollection<ItemAmountDefinition> GetAll() => _missedRewards.Values;

    /// <summary>Without texts of its own the letter takes those that are named after its origin.</summary>
    public void SendToInboxIfAny(
        InboxModel inboxModel, long time, string? titleLocalizationId, string? shortDescriptionLocalizationId, string? fullDescriptionLocalizationId)
    {
        // With nothing missed no letter is written, and the inbox list is not touched.
        if (_missedRewards.Count == 0) return;
        // The list must exist already, which InboxModel.Initialize sees to. For battlepass "b1" at
        // time 500 the id becomes "Battlepass.b1.MissedRewards.500". The default short description
        // leaves out the origin id, so letters of one kind share it. Sending does not empty the
        // collection.
        inboxModel.Items!.Add(new InboxItem
        {
            Id = string.Format(CultureInfo.InvariantCulture, MessageIdFormat, _originKey, _originId, time),
            Title = Choose(titleLocalizationId, $"{_originKey}.MissedRewards.{_originId}.Title"),
            ShortDescription = Choose(shortDescriptionLocalizationId, $"{_originKey}.MissedRewards.ShortDescription"),
            Message = Choose(fullDescriptionLocalizationId, $"{_originKey}.MissedRewards.{_originId}.FullMessage"),
            Date = time,
            Rewards = InventoryParser.CreateStringFromItemAmountDefinitions(_missedRewards.Values, includeProperties: false),
            IsLocalized = true,
        });
    }

    /// <summary>
    /// An empty id counts as missing, just like null.
    /// </summary>
    static string Choose(string? own, string usual) => string.IsNullOrEmpty(own) ? usual : own;
}
