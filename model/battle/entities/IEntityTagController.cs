/*
 * Lets callers read and change a combatant's tags during battle.
 */
namespace Corvel.Model.Battle.Entity;

public interface IEntityTagController
{
    IEnumerable<string> BattleTags { get; }

    void AddTag(string tag);

    void RemoveTag(string tag);

    void Clear();
}
