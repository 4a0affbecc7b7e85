namespace Corvel.Battle.Enemy;

/// <summary>Lets enemies of one kind differ in their trimmings, anew each time they appear.</summary>
public sealed class VariationController : Component
{
    /// <summary>One choice out of each.</summary>
    public List<VariationSet> VariationSets { get; set; } = [];

    /// <summary>Each of them is there for every second enemy or so.</summary>
    public List<SceneObject> AdditionalParts { get; set; } = [];

    protected override void OnEnabled()
    {
        ResetVariations();
        foreach (var variation in VariationSets)
            if (variation.Sets.Count > 0) variation.Sets[Chance.Range(0, variation.Sets.Count)].Show(true);
        foreach (var part in AdditionalParts) part.SetActive(Chance.Next() > 0.5f);
    }

    void ResetVariations()
    {
        foreach (var variation in VariationSets)
            foreach (var set in variation.Sets) set.Show(false);
    }
}

/// <summary>Looks of which an enemy has one at a time.</summary>
[SettingGroup]
public sealed class VariationSet
{
    public List<ItemSet> Sets { get; set; } = [];
}

/// <summary>What belongs together.</summary>
[SettingGroup]
public sealed class ItemSet
{
    public List<SceneObject> Items { get; set; } = [];

    public void Show(bool isShown)
    {
        foreach (var item in Items) item.SetActive(isShown);
    }
}
