namespace Corvel.Model.Characters.Promotion;

/// <summary>The copies of one character by their rarity, the highest first. Those of one rarity stand in the order in which they came to it.</summary>
sealed class AvailablePromotionCharactersByRarity
{
    static readonly IComparer<Rarity> DescendingRarityComparer = Comparer<Rarity>.Create((first, second) => second.CompareTo(first));

    readonly SortedDictionary<Rarity, List<PromotionParticipant>> _available = new(DescendingRarityComparer);

    public AvailablePromotionCharactersByRarity(IEnumerable<PromotionParticipant> participants)
    {
        foreach (var participant in participants)
            Add(participant);
    }

    /// <summary>Those that are there now, the highest first.</summary>
    public IReadOnlyList<Rarity> GetRarities() => [.. _available.Keys];

    public List<PromotionParticipant> WhereRarityExactly(Rarity rarity) => _available.GetValueOrDefault(rarity) ?? [];

    public IEnumerable<PromotionParticipant> WhereState(PromotionState state) =>
        _available.Values.SelectMany(participants => participants).Where(participant => participant.State == state);

    public bool ContainsMatch(Predicate<PromotionParticipant> predicate) => _available.Values.Any(participants => participants.Exists(predicate));

    public void Add(PromotionParticipant participant)
    {
        if (!_available.TryGetValue(participant.Rarity, out var participants))
            _available.Add(participant.Rarity, participants = []);
        participants.Add(participant);
    }

    /// <summary>To be called before its rarity changes.</summary>
    public void Remove(PromotionParticipant participant) => _available[participant.Rarity].Remove(participant);
}
