/*
 * Checks that LocalIds gives distinct ids in the form of a version 4 GUID, and that Restart with
 * the same number repeats them. The random part runs before Restart changes what New returns.
 */
namespace Corvel.Tests.Battle;

public class LocalIdsTests
{
    [Fact]
    public void Ids_are_random_unless_a_recording_asks_for_the_same_again()
    {
        var ids = Enumerable.Range(0, 1000).Select(_ => LocalIds.New("Gem")).ToArray();
        Assert.Equal(ids.Length, ids.Distinct().Count());
        Assert.All(ids, id => Assert.Matches("^Gem-[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$", id));

        LocalIds.Restart(7);
        var first = LocalIds.New("Gem");
        LocalIds.Restart(7);
        Assert.Equal(first, LocalIds.New("Gem"));
    }
}
