namespace Corvel.Model.Battle.Entity;

/// <summary>The tags of one combatant, which effects can change while the battle lasts.</summary>
public sealed class EntityTagController : IEntityTagController
{
    readonly List<string> _battleTags = [];

    public EntityTagController(IEnumerable<string>? tags)
    {
        _battleTags.AddRange(tags ?? []);
        _battleTags.RemoveAll(string.IsNullOrEmpty);
    }

    /// <summary>The list itself, not a copy.</summary>
    public IEnumerable<string> BattleTags => _battleTags;

    public bool HasTag(string tag) => _battleTags.Contains(tag);

    public void AddTag(string tag)
    {
        tag.ThrowIfNullOrEmpty("");
        if (!HasTag(tag)) _battleTags.Add(tag);
    }

    public void RemoveTag(string tag)
    {
        tag.ThrowIfNullOrEmpty("");
        _battleTags.Remove(tag);
    }

    public void Clear() => _battleTags.Clear();
}
