/*
 * Checks equality, conversion, attaching and text form of model references. A reference holds an
 * id and, once attached, the model itself; equality looks at both.
 */
namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

public sealed class ModelRefTests
{
    [Fact]
    public void ReferencesAreEqualWhenIdAndTargetAre()
    {
        var attached = new ModelRef<Lantern>(new Lantern { RefId = 3 });

        Assert.True(new ModelRef<Lantern> { RefId = 3 } == new ModelRef<Lantern> { RefId = 3 });
        // The ids match, but one side has a target and the other has none.
        Assert.False(attached == new ModelRef<Lantern> { RefId = 3 });
        Assert.False(new ModelRef<Lantern> { RefId = 3 } == new ModelRef<Lantern> { RefId = 4 });
        Assert.True(attached == new ModelRef<Lantern>(attached.Ref!));
    }

    [Fact]
    public void AMissingReferenceDiffersFromEveryModelButConvertsToNone()
    {
        ModelRef<Lantern>? missing = null;
        Lantern? none = null;

        // The typed null variables select the operator that compares a reference with a model. A
        // null reference isn't equal to a null model, while an existing reference without a target
        // is.
        Assert.False(missing == none);
        Assert.True(new ModelRef<Lantern> { RefId = 3 } == none);
        Assert.Null((Lantern?)missing);
    }

    [Fact]
    public void AReferenceTakesOnlyTheModelItNames()
    {
        var lantern = new Lantern { RefId = 3 };
        var reference = new ModelRef<Lantern>(lantern);

        var failure = Assert.Throws<InvalidOperationException>(() => reference.Attach(new Lantern { RefId = 4 }));

        Assert.Equal("Trying to attach IModel with ref id 4 to ModelRef with ref id 3", failure.Message);
        // The refused Attach must leave the earlier target in place.
        Assert.Same(lantern, reference.Ref);
    }

    [Fact]
    public void ReferencesTellWhatTheyPointTo()
    {
        // The text uses the short type name, without namespace or enclosing class.
        Assert.Equal("ModelRef<Lantern>, id 12", new ModelRef<Lantern> { RefId = 12 }.ToString());
        Assert.Equal("DynamicModelRef<IModel>, id 12", new DynamicModelRef<IModel> { RefId = 12 }.ToString());
    }

    sealed class Lantern : Model;
}
