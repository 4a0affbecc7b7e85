/*
 * Checks how RarityStarBinding turns a rarity into a row of stars. The constructor builds one
 * screen around a Box, with the tier's layout installed and the maximum rarity stubbed before the
 * binding is shown. Tests then set the box's value, and Row writes the visible stars as a short
 * string to compare.
 */
namespace Corvel.Client.Tests.UI.Bindings;

public sealed class RarityStarTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Box box = new();
    readonly SceneObject root;

    public RarityStarTests()
    {
        // GreatPlus is the top rarity here. That matters for the half star: Great shows "+" within
        // the frame, GreatPlus shows "-".
        screen.Services.RegisterSingleton(Stub.Of<ICharacterUpgradeProvider>(("GetMaxRarity", Rarity.GreatPlus)));
        screen.Install("Mega.xml", """
            <RarityStarLayout tier="Mega"><EmptyStarLayout fullStars="3" />
              <RarityStarLayouts>
                <Item rarity="Good" fullStars="1" /><Item rarity="Great" fullStars="1" halfStar="true" /><Item rarity="GreatPlus" fullStars="2" halfStar="true" />
              </RarityStarLayouts>
            </RarityStarLayout>
            """);
        // RarityStars names a single star while rows of three are expected, so the binding has to
        // supply the others itself.
        root = screen.Show("""
            <Object><DataContext AssociatedViewModelType="Box" />
              <RarityStarBinding AssociatedMember="Value" AllowNullValues="true" megaRarityStarLayout="Mega" ultraStarTemplate="UltraStar"><RarityStars><Item>Star</Item></RarityStars></RarityStarBinding>
              <Object name="Stars">
                <Object name="Star"><RarityStarToggle fullStarImage="Full" halfFullStarImage="HalfFull" halfEmptyStarImage="HalfEmpty" emptyStarImage="Empty" />
                  <Object name="Full"><Image /></Object><Object name="HalfFull"><Image /></Object><Object name="HalfEmpty"><Image /></Object><Object name="Empty"><Image /></Object>
                </Object>
              </Object>
              <Object name="UltraStars"><Object name="UltraStar" /></Object>
            </Object>
            """, box);
    }

    public void Dispose() => screen.Dispose();

    /// <summary>The row as it is seen: full stars, half ones on an empty star, half ones alone, empty ones; ultra stars.</summary>
    string Row() => string.Concat(root.AllInChildren<RarityStarToggle>().Select(star => star.State switch
    {
        RarityStarState.Full => '*',
        RarityStarState.FullHalf => '+',
        RarityStarState.FullHalfLast => '-',
        RarityStarState.Empty => 'o',
        _ => '?',
    })) + new string('U', root.Find("UltraStars")!.Children.Count(star => star.ActiveInTree));

    /// <summary>
    /// The empty layout has three stars, so Good fills one and leaves "oo"; without the frame just
    /// "*" remains. UltraPlus2 uses the other row and gives 1 + 2 = 3 ultra stars.
    /// </summary>
    [Theory]
    [InlineData(Rarity.Good, "*oo", "*")]
    [InlineData(Rarity.Great, "*+o", "*-")]
    [InlineData(Rarity.GreatPlus, "**-", "**-")]
    [InlineData(Rarity.UltraPlus2, "UUU", "UUU")]
    [InlineData(Rarity.None, "", "")]
    public void ARarityHasItsStars(Rarity rarity, string withFrame, string alone)
    {
        // A longer ultra row is shown first, so stars left over from it would spoil the result.
        box.Value = Rarity.UltraPlus4;
        box.Value = rarity;
        Assert.Equal(withFrame, Row());

        // The flag is set before the value, so the next binding draws without empty stars. That
        // value also brings its own tier, a second accepted type.
        root.Get<RarityStarBinding>()!.DisplayEmptyStars = false;
        box.Value = new TierAndRarity(rarity, Tier.Mega);
        Assert.Equal(alone, Row());
    }

    [Fact]
    public void WithoutARarityThereAreNoStars()
    {
        box.Value = Rarity.Good;
        // The null has to clear the star drawn just before it.
        box.Value = null;
        Assert.Equal("", Row());
    }
}
