/*
 * Groups the equipment levels by rarity and walks each group upwards, so that every rarity must
 * count from 1 without a gap. On the way each level is checked for points above zero and for a
 * price that does not name the upgrade token.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.Model.Ged;

/// <summary>Can clothes be made better from each level to the next, for points and for something else than points?</summary>
sealed class LooseSeams : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        foreach (var levels in content[nameof(EquipmentLevelDefinition)].GroupBy(record => ((EquipmentLevelDefinition)record.Read).Rarity))
        {
            var expected = 1;
            foreach (var record in levels.OrderBy(record => ((EquipmentLevelDefinition)record.Read).Level))
            {
                var level = (EquipmentLevelDefinition)record.Read;
                if (level.Level != expected)
                    yield return record.Mistake($"level {expected} of {levels.Key} is missing", "Write it, or number the levels anew");
                // Counting goes on from the level found, so a gap is reported once: 1, 2, 5, 6
                // gives one mistake, at 5, for level 3. A level written twice also breaks the
                // count.
                expected = level.Level + 1;
                if (level.EquipmentPointCost <= 0 || level.EquipmentPointValue <= 0)
                    yield return record.Mistake("it costs no points, or is worth none", "Give both a number above 0");
                if (level.RawCost?.Contains(nameof(CurrencyType.EquipmentUpgradeToken), StringComparison.Ordinal) == true)
                    yield return record.Mistake("its price asks for thread, which pays the points already", "Ask for coins");
            }
        }
    }
}
