/*
 * Checks the JSON that two view builders write: one table for support, and several named tables in
 * one object for a shared model. Rows are opened first and then filled value by value, and the
 * first row of a table sets the width for the rest.
 */
namespace Corvel.Model.Tests.Framework;

using System.Text;

public sealed class ViewBuilderTests
{
    [Fact]
    public void ASupportViewIsATableOfRows()
    {
        using var view = new SupportViewBuilder();
        view.AddRow().AddValue(1).AddValue("a");
        view.AddRow().AddValue(2L).AddValue(new DateTime(2024, 5, 6, 7, 8, 9, DateTimeKind.Utc));
        view.AddKeyValueRow("level", 12);

        // AddKeyValueRow writes 12 as text, whereas AddValue leaves numbers bare.
        Assert.Equal("""[[1,"a"],[2,"2024-05-06T07:08:09Z"],["level","12"]]""", Encoding.UTF8.GetString(view.GetData()));
    }

    [Fact]
    public void TheFirstRowFixesTheWidth()
    {
        using var view = new SupportViewBuilder();
        view.AddRow().AddValue(1).AddValue(2);
        view.AddRow().AddValue(1);

        // The second row has one value of two, so no new row may begin; once it is full, a third
        // value is refused too.
        Assert.Throws<InvalidOperationException>(() => view.AddRow());

        view.AddValue(2);
        Assert.Throws<InvalidOperationException>(() => view.AddValue(3));
    }

    [Fact]
    public void EachViewOfASharedModelHasItsOwnWidth()
    {
        var stream = new MemoryStream();
        using (var builder = new SharedModelViewBuilder(stream))
        {
            builder.AddView("members").AddRow().AddPlayerReference(Guid.Empty).AddValue("baker");
            builder.AddView("score").AddRow().AddValue(7);
            builder.AddView("empty");
            // No row is open in this view yet.
            Assert.Throws<InvalidOperationException>(() => builder.AddValue(1));
            builder.Complete();
        }

        // Disposing the builder must leave the caller's stream open.
        Assert.True(stream.CanWrite);
        Assert.Equal(
            """{"members":[["00000000-0000-0000-0000-000000000000","baker"]],"score":[[7]],"empty":[]}""",
            Encoding.UTF8.GetString(stream.ToArray()));
    }
}
