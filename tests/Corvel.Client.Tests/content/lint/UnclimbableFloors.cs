namespace Corvel.Client.Tests.Content;

/// <summary>Does the laboratory get harder floor by floor, and has Drusk something to say on each?</summary>
sealed class UnclimbableFloors : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        var battles = content[nameof(BattleLevelDefinition)].ToDictionary(record => record.Id, record => (BattleLevelDefinition)record.Read);
        LabFloorDefinition? below = null;
        foreach (var record in content[nameof(LabFloorDefinition)].OrderBy(record => ((LabFloorDefinition)record.Read).FloorNumber))
        {
            var floor = (LabFloorDefinition)record.Read;
            if (floor.EnemyLevelOffset <= below?.EnemyLevelOffset)
                yield return record.Mistake("its foes are no stronger than those below", "Raise EnemyLevelOffset");
            if (battles.GetValueOrDefault(floor.BattleLevelDefinitionId)?.IsEnragingBattle == true)
                yield return record.Mistake("its foe grows for ever", "Only a club can fight such a battle");
            if (!texts.ContainsKey($"Lab.Drusk.Floor.{floor.FloorNumber}"))
                yield return record.Mistake("Drusk says nothing about it", $"Write the text \"Lab.Drusk.Floor.{floor.FloorNumber}\"");
            below = floor;
        }
    }
}
