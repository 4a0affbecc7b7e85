/*
 * Plays the steps of the prepared players into new sessions and checks that the result survives a
 * save and that two of them have their features. Make does the work for both tests; the content is
 * loaded once and shared.
 */
namespace Corvel.Client.Tests.DevTools;

public sealed class PreparedPlayerTests
{
    static readonly IContentManager Content = ShippedContent.Load();

    public static TheoryData<string> Names => [.. PreparedPlayer.All.Select(player => player.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryPreparedPlayerCanBeSentSavedAndLoaded(string name)
    {
        var session = Make(name);
        Assert.Equal(session.SaveWithoutIds(), session.Restart().SaveWithoutIds());
    }

    [Fact]
    public void AllOpenAndPoorHaveEveryFeatureThatTheGameHas()
    {
        foreach (var name in new[] { "AllOpen", "Poor" })
        {
            var player = Make(name).Player;
            // Features that are switched off for the whole game are left out, as is the default
            // value of the enum.
            Assert.DoesNotContain(Enum.GetValues<FeatureUnlock>(), feature => feature != default && player.AvailabilityResolver.IsFeatureMasterEnabled(feature) && !player.AvailabilityResolver.IsFeatureUnlocked(feature));
        }
    }

    static PlayerSession Make(string name)
    {
        var session = new PlayerSession(content: Content);
        // Each command is sent before the next step is asked for, and Steps holds the same player
        // that the commands change.
        foreach (var step in PreparedPlayer.Find(name).Steps(session.Player, Content)) session.Send((ModelCommand)step);
        return session;
    }
}
