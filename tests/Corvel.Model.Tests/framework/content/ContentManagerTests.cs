/*
 * Checks how ContentManager takes in documents by type and path, serves the resulting objects and
 * releases them. Equal documents of a shareable type yield one object, either across managers
 * through a ContentPool or within a single manager when the pool is null. Hashes identify a
 * document together with what it depends on. Two static definitions, one shareable and one open to
 * shared models, serve several tests.
 */
namespace Corvel.Model.Tests.Framework;

using System.Text;

public sealed class ContentManagerTests
{
    static readonly ContentDefinition s_texts = new()
    {
        Type = "Texts",
        Shareable = true,
        Deserialize = (data, _) => Encoding.UTF8.GetString(data),
    };
    /// <summary>
    /// Has no Deserialize, so such a document is served as the very byte array that was delivered.
    /// </summary>
    static readonly ContentDefinition s_news = new() { Type = "News", AvailableForSharedModels = true };

    [Fact]
    public void ADocumentIsServedUnderItsPathOnceOnly()
    {
        var content = new ContentManager([s_news], null);
        byte[] document = [1, 2];
        content.ConsumeContent(document, "News", "monday");

        var failure = Assert.Throws<InvalidOperationException>(() => content.ConsumeContent([3], "News", "monday"));

        Assert.Equal("Content to path monday has already been loaded", failure.Message);
        Assert.Same(document, content.GetContent<byte[]>("monday"));
    }

    [Fact]
    public void ADocumentThatCouldNotBeReadCanBeDeliveredAgain()
    {
        // The lambda captures this variable, so changing it later makes the same definition
        // succeed.
        var broken = true;
        var definition = new ContentDefinition
        {
            Type = "Texts",
            Deserialize = (_, _) => broken ? throw new FormatException() : "fine",
        };
        var content = new ContentManager([definition], null);
        Assert.Throws<FormatException>(() => content.ConsumeContent([1], "Texts", "texts"));

        broken = false;
        // The failed attempt must not have claimed the path, or this call would be refused as
        // already loaded.
        content.ConsumeContent([1], "Texts", "texts");

        Assert.Equal("fine", content.GetContent<string>("texts"));
    }

    [Fact]
    public void SessionsOfAServerShareTheObjectsOfShareableDocuments()
    {
        var pool = new ContentPool();
        var first = new ContentManager([s_texts], pool);
        var second = new ContentManager([s_texts], pool);

        first.ConsumeContent("bread"u8.ToArray(), "Texts", "a");
        // A different path and a separate byte array: only the equal content lets the second
        // manager get the same object.
        second.ConsumeContent("bread"u8.ToArray(), "Texts", "b");

        Assert.Same(first.GetContent<string>("a"), second.GetContent<string>("b"));
        // With a pool the manager does not drop the object; it answers false and the path stays
        // readable.
        Assert.False(first.ReleaseContent("a"));
        Assert.Equal("bread", first.GetContent<string>("a"));
    }

    [Fact]
    public void OnTheDeviceEqualDocumentsShareOneObjectUntilTheLastIsReleased()
    {
        var content = new ContentManager([s_texts], null);
        content.ConsumeContent("bread"u8.ToArray(), "Texts", "a");
        content.ConsumeContent("bread"u8.ToArray(), "Texts", "b");
        Assert.Same(content.GetContent<string>("a"), content.GetContent<string>("b"));

        // Releases path a alone. The shared object stays alive because b still uses it.
        Assert.True(content.ReleaseContent("a"));

        Assert.Equal("bread", content.GetContent<string>("b"));
        Assert.Throws<InvalidOperationException>(() => content.GetContent<string>("a"));
    }

    [Fact]
    public void TheHashFollowsBytesAndDependenciesAndThePathUnlessShareable()
    {
        var patched = new ContentDefinition { Type = "Heroes", Dependencies = [s_news.CreateDependency("patch")] };
        var content = new ContentManager([s_news, patched], null);
        // Dependencies have to be consumed first, so Heroes fails until a News document is there.
        var missing = Assert.Throws<InvalidOperationException>(() => content.ConsumeContent([1], "Heroes", "heroes"));
        content.ConsumeContent([1], "News", "patch");

        Assert.Equal("Content Heroes depends on News, which has not been loaded", missing.Message);
        // A shareable type leaves the path out of its hash, which lets equal documents at
        // different paths share an object. The next line shows that the path counts for other
        // types.
        Assert.Equal(content.ComputeHash(s_texts, [1], "a"), content.ComputeHash(s_texts, [1], "b"));
        Assert.NotEqual(content.ComputeHash(s_news, [1], "a"), content.ComputeHash(s_news, [1], "b"));
        Assert.NotEqual(content.ComputeHash(s_texts, [1], "a"), content.ComputeHash(s_texts, [2], "a"));
        // The hash of a dependent document is its own hash XORed with that of the loaded
        // dependency. The plain definition repeats the type name Heroes so that the dependency is
        // the one difference.
        Assert.Equal(content.ComputeHash(patched, [1], "a"),
            content.ComputeHash(new ContentDefinition { Type = "Heroes" }, [1], "a") ^
            content.ComputeHash(s_news, [1], "patch"));
    }

    [Fact]
    public void SharedModelsReadOnlyWhatIsMeantForThem()
    {
        var content = new ContentManager([s_texts, s_news], null);
        content.ConsumeContent([1], "Texts", "texts");
        content.ConsumeContent([1], "News", "news");

        // News is marked as available for shared models. Texts is loaded just as well, but the
        // same flag makes reading it throw.
        Assert.NotNull(content.GetContent<byte[]>("news", allowOnlySharedModelContent: true));
        Assert.Throws<InvalidOperationException>(
            () => content.GetContent<string>("texts", allowOnlySharedModelContent: true));
    }
}
