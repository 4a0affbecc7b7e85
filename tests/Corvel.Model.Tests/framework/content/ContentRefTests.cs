/*
 * Checks how ContentRefResolver binds references, which carry an id, to items offered by sources.
 * A reference whose type has no source yet is either deferred until one is added or refused,
 * depending on allowDeferral. Cookbook is the source used here and knows recipes but not ovens, so
 * an Oven reference stands for the type without a source.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class ContentRefTests
{
    readonly ContentRefResolver resolver = new(null);

    [Fact]
    public void AReferenceWaitsForTheSourceOfItsType()
    {
        var reference = new ContentRef<Recipe> { RefId = "rye" };
        // The result counts the references bound by this call, so a deferred one gives 0.
        Assert.Equal(0, resolver.Resolve([reference], allowDeferral: true));
        Assert.Equal(1, resolver.DeferredCount);

        // Adding the source also binds the references that were waiting for its types; no second
        // Resolve is needed.
        resolver.AddSource(new Cookbook());

        Assert.Equal("rye", reference.Ref!.Id);
        Assert.Equal(0, resolver.DeferredCount);
    }

    [Fact]
    public void WithoutDeferralNothingIsBoundUnlessEverythingCanBe()
    {
        resolver.AddSource(new Cookbook());
        var known = new ContentRef<Recipe> { RefId = "rye" };

        // The recipe could be bound, but the oven has no source. The types are checked before
        // anything is bound, so a refused call leaves the recipe untouched as well.
        var failure = Assert.Throws<InvalidOperationException>(() => resolver.Resolve(
            [known, new ContentRef<Oven> { RefId = "old" }], allowDeferral: false));

        Assert.EndsWith("not registered and deferral was not allowed: Oven", failure.Message);
        Assert.False(known.Resolved);
    }

    [Fact]
    public void UnresolvedReferencesAreListedBriefly()
    {
        resolver.Resolve(
            Enumerable.Range(1, 7).Select(id => new ContentRef<Recipe> { RefId = id.ToString() }), allowDeferral: true);

        var failure = Assert.Throws<InvalidOperationException>(resolver.ThrowIfUnresolved);

        // All seven are counted, but no more than five ids are written out.
        Assert.EndsWith("7 item(s), ids: 1,2,3,4,5...", failure.Message);
    }

    [Fact]
    public void AReferenceTakesOnlyTheItemItNames()
    {
        var reference = new ContentRef<Recipe>(new Recipe("rye"));

        Assert.Throws<InvalidOperationException>(() => reference.Attach(new Recipe("oat")));
        // The id is right here but the type is wrong, so both have to agree.
        Assert.Throws<InvalidOperationException>(() => reference.Attach(new Oven("rye")));

        Assert.Equal("rye", reference.Ref!.Id);
    }

    [Fact]
    public void AnItemThatDoesNotExistLeavesTheReferenceResolvedAndEmpty()
    {
        resolver.AddSource(new Cookbook());
        var reference = new ContentRef<Recipe> { RefId = "lost" };

        resolver.Resolve(reference, allowDeferral: false);

        // Resolved means that a source was asked, not that an item was found, so callers still
        // have to check Ref for null.
        Assert.True(reference.Resolved);
        Assert.Null(reference.Ref);
    }

    sealed record Recipe(string Id) : IResolvable;

    sealed record Oven(string Id) : IResolvable;

    sealed class Cookbook : IResolvableItemSource
    {
        public IEnumerable<Type> KnownTypes => [typeof(Recipe)];

        /// <summary>
        /// Creates a new recipe on each call, which is why the tests compare ids and not object
        /// identity.
        /// </summary>
        public IResolvable? Resolve(Type type, string? id) => id == "rye" ? new Recipe(id) : null;
    }
}
