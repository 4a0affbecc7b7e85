namespace Corvel.Client.Tests.Content;

/// <summary>Does everybody grow on where one table of levels ends and the next begins?</summary>
sealed class WeakerLevels : IContentCheck
{
    static readonly FixedPoint s_base = new(100);

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var heroes = (EntityProvider)content.Game.GetCharacterProvider();
        var track = content.Game.GetBrenmoorHeroesProvider();
        var lastOfTable = content["CharacterLevelDefinition"].Count();
        foreach (var record in content["BrenmoorHeroesCharacterLevelDefinition"])
        {
            var range = (BrenmoorHeroesCharacterLevelDefinition)record.Read;
            var health = track.GetTotalHealth(s_base, range.MaxLevel, Rarity.Good, new FixedPoint(1));
            var attack = track.GetTotalAttack(s_base, range.MaxLevel, Rarity.Good, new FixedPoint(1));
            if (range.MaxLevel > lastOfTable
                && (health <= heroes.GetTotalHealth(s_base, lastOfTable, Rarity.Good) || attack <= heroes.GetTotalAttack(s_base, lastOfTable, Rarity.Good)))
                yield return record.Mistake($"at level {range.MaxLevel} heroes are weaker than at {lastOfTable}", "Begin with what the levels before are worth together, and let each add a little");
        }
    }
}
