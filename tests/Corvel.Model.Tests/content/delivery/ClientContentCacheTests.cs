/*
 * Checks the cache that keeps downloaded documents on disk, one file per content plus an index for
 * each type. The tests write through one cache object and often look through a second one made by
 * Open, which knows only what reached the disk. Every test has its own temporary folder, removed
 * by Dispose.
 */
namespace Corvel.Model.Tests.Content;

using System.Text;

public sealed class ClientContentCacheTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory().FullName;
    readonly FakeLog log = new();

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void TheOldestVersionsMakeRoomForNewOnes()
    {
        var cache = Open(limit: 3);
        // Storing "a" again makes it the newest, so when "d" exceeds the limit of 3 it is "b" that
        // goes.
        foreach (var text in new[] { "a", "b", "c", "a", "d" })
            cache.SetContent("letters", null, null, Bytes(text));
        Assert.Equal(["d", "a", "c"], Open(3).GetChecksums("letters").Select(checksum => Text(cache.GetContent(checksum))));
        // Three contents and the index make four files, so the file of "b" is gone too.
        Assert.Equal(4, Directory.GetFiles(Path.Combine(root, "Poems")).Length);
    }

    [Fact]
    public void DocumentsWithTheSameContentShareOneFileForAsLongAsOneOfThemIsKept()
    {
        var cache = Open(limit: 2);
        cache.SetContent("first", "http://first", null, Bytes("a"));
        cache.SetContent("second", "http://second", null, Bytes("a"));
        cache.SetContent("third", null, null, Bytes("b"));
        // The limit counts documents, not files: the third pushes out "first", but the file with
        // "a" must stay because "second" still needs it.
        Assert.Equal((null, "a", "a"), (cache.GetContentById("first"), Text(cache.GetContentById("second")), Text(cache.GetContentByUrl("http://second"))));
    }

    [Fact]
    public void ADamagedFileIsNoticedAndForgotten()
    {
        var cache = Open();
        cache.SetContent("song", null, null, Bytes("la la"));
        var checksum = Assert.Single(cache.GetChecksums("song"));
        // A content file is named after its checksum in lowercase hex, which is how the test finds
        // the one to damage.
        File.WriteAllText(Path.Combine(root, "Poems", Convert.ToHexStringLower(checksum)), "la l");
        Assert.Null(cache.GetContent(checksum));
        Assert.Contains("Checksum mismatch", Assert.Single(log.Errors));
        Assert.Empty(Open().GetChecksums("song"));

        // Storing the same content again must write the file anew, not trust the damaged one that
        // had its name.
        cache.SetContent("song", null, null, Bytes("la la"));
        Assert.Equal("la la", Text(cache.GetContentById("song")));
    }

    [Fact]
    public void AnotherVersionOfTheGameStartsWithEmptyCaches()
    {
        // The blank and line break after 1.0 must not count as another version, or the cache would
        // be emptied needlessly.
        File.WriteAllText(Path.Combine(root, "version.txt"), "1.0 \n");
        Open().SetContent("song", null, null, Bytes("la"));
        ClientContentCache.CheckVersion(root, "1.0", log);
        Assert.Single(Open().GetChecksums("song"));
        ClientContentCache.CheckVersion(root, "1.1", log);
        Assert.Empty(Open().GetChecksums("song"));
        Assert.Equal("1.1", File.ReadAllText(Path.Combine(root, "version.txt")));
    }

    [Fact]
    public void AnUnreadableIndexCountsAsEmpty()
    {
        Directory.CreateDirectory(Path.Combine(root, "Poems"));
        // The index breaks off in the middle, as after an interrupted write. Opening logs one
        // error and does not throw.
        File.WriteAllText(Path.Combine(root, "Poems", "index"), """[{"Id":"song","Url":null,"Ch""");
        Assert.Empty(Open().GetChecksums("song"));
        Assert.Single(log.Errors);
    }

    ClientContentCache Open(int limit = 5) => new(root, "Poems", limit, log);

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    static string? Text(byte[]? content) => content is null ? null : Encoding.UTF8.GetString(content);
}
