/*
 * Drives the language choice, the text lookup and the text bindings of a small game that speaks
 * English, German and Thai. Most tests set up preferences, services or device locales first, then
 * call Start on the shared Speakers, which picks the language and loads the first texts. After
 * that they change the language or the data source, let frames pass through Await, and read texts
 * from the provider or from the page. The tests on matching a region or a device name need no
 * started game and build their helper by hand.
 */
namespace Corvel.Client.Tests.UI.Localization;

public sealed class LanguageTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new instance for each case, so no case sees the language or
    /// preferences that another left in this game.
    /// </summary>
    readonly Speakers game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AChangeOfLanguageReachesEveryTextOnTheScreen()
    {
        // Three ways to bind a text: a plain key, a text set into the format of the Text, and a
        // key made from a pattern. For Lamps, 3 goes into "{0} lamps" and the result into "* {0}
        // *". For Craft, R goes into "Craft.{0}" and gives the key Craft.R.
        game.Start().Screen.Show("""
            <Object>
              <DataContext AssociatedViewModelType="EmptyViewModel" />
              <Object name="Hello"><Text /><LocalizationTextBinding LocalizableFieldKey="Hello" /></Object>
              <Object name="Lamps"><Text value="* {0} *" />
                <LocalizationTextBinding LocalizableFieldKey="Lamps" UseStringFormat="true" UseLocalizationFormatInput="true" UseFixedInputValue="true" FixedInputValue="3" /></Object>
              <Object name="Craft"><Text />
                <LocalizationTextBinding LocalizableFieldKey="Craft.{0}" UseKeyAsPattern="true" UseFixedInputValue="true" FixedInputValue="R" /></Object>
            </Object>
            """, new EmptyViewModel());
        Assert.Equal(["Good\nevening", "* 3 lamps *", "Ember"], Shown());

        // The code is written in the wrong case on purpose: it must still find de-DE, and the
        // stored code must be the offered spelling.
        game.Await(game.Settings.UpdateLanguageAsync("DE-de"));
        Assert.Equal(["Guten\nAbend", "* 3 Lampen *", "Glut"], Shown());
        Assert.Equal("de-DE", game.Settings.GetLanguageCode());

        // The page is read anew at each call, so the same helper serves before and after the
        // change.
        IEnumerable<string> Shown() => ((string[])["Hello", "Lamps", "Craft"]).Select(game.Screen.TextOf);
    }

    [Fact]
    public void AMissingTextShowsItsKeyAndIsReported()
    {
        game.Start().Screen.Show("""
            <Object>
              <DataContext AssociatedViewModelType="EmptyViewModel" />
              <Object name="Nobody"><Text /><LocalizationTextBinding LocalizableFieldKey="Nobody.Wrote.This" /></Object>
            </Object>
            """, new EmptyViewModel());
        Assert.Equal("Nobody.Wrote.This", game.Screen.TextOf("Nobody"));
        // The report names the key, the binding, the path of the object and its page, which is
        // what one needs to find the faulty markup.
        Assert.Matches(@"^Error: Unknown text identifier Nobody\.Wrote\.This, asked by LocalizationTextBinding on .*/Nobody \(.+\.xml\)$", Assert.Single(game.Screen.Log.Errors));
    }

    /// <summary>
    /// A stored choice wins if it is still offered, then the preference in the profile. With
    /// nothing stored, de-AT is not offered as such and falls to de-DE by its language.
    /// </summary>
    [Theory]
    [InlineData("de-DE", "th-TH", "de-DE")] // chosen before
    [InlineData("fr-FR", "th-TH", "th-TH")] // chosen before, but no longer offered
    [InlineData("", "de-AT", "de-DE")]
    public void TheGameStartsInTheLanguageThatSuitsThePlayer(string stored, string preferred, string expected)
    {
        // The Id becomes part of the preference key, here Profile.7.Language. Service and
        // preference must both be in place before Start, because the language is chosen there.
        var profile = Stub.Of<ILumoraProfile>(("Id", "7"), ("PreferredLanguage", preferred));
        game.Screen.Services.RegisterSingleton(Stub.Of<ILumoraService>(("Profile", profile), ("SetPreferredLanguageAsync", Task.FromResult(expected))));
        Prefs.SetString("Profile.7.Language", stored);
        Assert.Equal(expected, game.Start().Texts.GetCurrentLanguage());
        Assert.Equal(expected, Prefs.GetString("Profile.7.Language"));
    }

    /// <summary>The game speaks English, German and Thai.</summary>
    [Theory]
    [InlineData("de-AT en-GB", "de-DE")]
    [InlineData("nl th de-DE", "th-TH")]
    [InlineData("nl-NL", "en-US")]
    public void TheFirstStartAsksTheDevice(string device, string expected)
    {
        // The locales are tried in the player's order. In "nl th de-DE" Dutch is not offered, so
        // th gives th-TH although German would match exactly. If none fits, English is taken.
        Engine.Device.Locales = device.Split(' ');
        Assert.Equal(expected, game.Start().Texts.GetCurrentLanguage());
    }

    /// <summary>
    /// An exact match wins whatever its case. Otherwise es-MX goes to es-419 but bare es to es-ES,
    /// and zh-Hant-TW and zh-hk go to zh-TW but bare zh to zh-CN. Where only pt-PT is offered,
    /// pt-BR takes it. With no table of the same language the answer is null.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", "pt-BR", "pt-PT pt-BR es-ES es-419 zh-CN zh-TW")]
    [InlineData("pt-BR", "pt-PT", "pt-PT")]
    [InlineData("es-MX", "es-419", "es-ES es-419")]
    [InlineData("es-ES", "es-ES", "es-ES es-419")]
    [InlineData("es-es", "es-ES", "es-ES es-419")]
    [InlineData("es", "es-ES", "es-ES es-419")]
    [InlineData("zh-Hant-TW", "zh-TW", "zh-CN zh-TW")]
    [InlineData("zh-hk", "zh-TW", "zh-CN zh-TW")]
    [InlineData("zh", "zh-CN", "zh-CN zh-TW")]
    [InlineData("fr-BE", null, "es-ES")]
    public void EveryRegionFindsItsOwnWords(string preferred, string? expected, string offered)
    {
        // A helper apart from the game's own, since each row offers its own list of languages.
        var settings = new LanguageSettingsHelper();
        var services = new IocContainer().RegisterSingleton(Stub.Of<ILanguageDefinitionProvider>(("GetAvailableLanguages", (IReadOnlyList<string>)offered.Split(' ')))).RegisterSingleton<ILoggingService>(game.Screen.Log);
        services.Inject(settings);
        Assert.Equal(expected, settings.FindBestAvailableLanguageMatch(preferred));
    }

    [Theory]
    [InlineData("Portuguese", "pt-PT")]
    [InlineData("Spanish", "es-ES")]
    [InlineData("ChineseTraditional", "zh-TW")]
    [InlineData("Klingon", "en-US")]
    public void ADeviceFindsItsLanguage(string device, string expected)
    {
        // The stub calls each language available, so the answer depends on the device's name
        // alone. An unknown name gives en-US.
        var languages = new CorvelLanguageDefinitionProvider(Stub.Of<IAvailableLanguagesProvider>(("IsLanguageAvailable", true)));
        Assert.Equal(expected, languages.GetLanguageDefinition(device).LanguageCode);
    }

    [Fact]
    public void ALanguageThatIsNotOfferedChangesNothing()
    {
        game.Start();
        game.Await(game.Settings.UpdateLanguageAsync("de-DE"));
        // The settings only log the refusal, while the provider throws when asked directly.
        // Neither may touch the German texts already loaded.
        game.Await(game.Settings.UpdateLanguageAsync("fr-FR"));
        Assert.Equal(["Error: No match found for language fr-FR"], game.Screen.Log.Errors);
        var error = Assert.Throws<InvalidOperationException>(() => game.Await(game.Texts.ChangeLanguageAsync("fr-FR")));
        Assert.Equal("Language fr-FR doesn't exist", error.Message);
        Assert.Equal(("de-DE", "Glut"), (game.Texts.GetCurrentLanguage(), game.Texts.Get("Craft.R")));
    }

    [Fact]
    public void OnlyWhatTheGameDrawsItselfHasItsThaiMarksMoved()
    {
        game.Start();
        game.Await(game.Texts.ChangeLanguageAsync("th-TH"));
        // Get moves the mark for the game's own font, while GetRaw hands out the text as it was
        // written.
        Assert.Equal(("\u0e01\uf70a", "\u0e01\u0e48"), (game.Texts.Get("Hello"), game.Texts.GetRaw("Hello")));
    }

    /// <summary>Texts of the content replace those that came with the program, and are loaded once.</summary>
    [Fact]
    public void ContentHasTheLastWord()
    {
        game.Start();
        // Craft.R stands in both places and New only in the content. Lamps is left out, so that
        // its text must still come from the embedded table.
        var content = ShippedContent.Load([("JsonLocalizationData", """{"LocalizationItem": [{"Id": "Craft.R", "Text": "Fire"}, {"Id": "New", "Text": "{0}"}]}"""u8.ToArray())]);
        var texts = content.GetContent<LocalizationDataContainer>("JsonLocalizationData/en-US");
        // The stub stands in for the loading command: whatever content is asked for, it answers
        // with the container made above.
        game.Screen.Services.RegisterSingleton(Stub.Of<ICommandPipeline>(("LoadContentAsync", Task.FromResult<object?>(texts))));
        var source = new CombinedLocalizationDataSource();
        game.Screen.Services.Inject(source);

        game.Await(game.Texts.ChangeLanguageAsync("en-US"));
        game.Await(game.Texts.SetDataSourceAsync(source));

        // New is asked for without arguments, so its "{0}" comes back as written.
        Assert.Equal(["Fire", "{0}", "3 lamps"], (string[])[game.Texts.Get("Craft.R"), game.Texts.Get("New"), game.Texts.Get("Lamps", 3)]);
    }

    /// <summary>A slow line must not turn pages into lists of keys.</summary>
    [Fact]
    public void TextsStayUntilOthersHaveCome()
    {
        game.Start();
        var coming = new TaskCompletionSource<IReadOnlyDictionary<string, string>>();
        // Not awaited yet: the source has been handed over, but its texts hang on a task that the
        // test completes itself. Until then the old texts must answer.
        var change = game.Texts.SetDataSourceAsync(Stub.Of<ILocalizationDataSource>(
            ("GetAvailableLanguages", (IReadOnlyCollection<string>)["en-US"]), ("GetLocalizationsAsync", coming.Task)));
        Assert.Equal("Ember", game.Texts.Get("Craft.R"));

        coming.SetResult(new Dictionary<string, string> { ["Craft.R"] = "Fire" });
        game.Await(change);
        Assert.Equal("Fire", game.Texts.Get("Craft.R"));
    }

    [Fact]
    public void ANameIsDrawnInTheFontsOfItsOwnersLanguage()
    {
        game.Start().Screen.Show("""
            <Object>
              <DataContext AssociatedViewModelType="Visitor" />
              <Object name="Name"><Text /><LanguageCodeLocalizationTextBinding AssociatedMember="Name" /></Object>
            </Object>
            """, new Visitor(new("Zoé", CorvelLanguageCode.fr_FR)));
        // The page gets a few frames before its font is looked at.
        game.Screen.Step(.016f, frames: 3);

        var text = game.Screen["Name"].Get<Text>()!;
        // Reading is the fallback that Speakers lists for French, a language in which the game has
        // no texts of its own.
        Assert.Equal(("Zoé", true, "Reading"), (text.Value, text.Enabled, Assert.Single(text.Font.Fallbacks).Name));
        // The fallback must go to a font of this text alone. Put into the shared base font, it
        // would reach other texts too.
        Assert.Empty(game.Configuration.BaseSecondaryFont.Fallbacks);

        // Letting go of the view must take the fallback away again.
        text.Get<BindingBase>()!.FinalizeView();
        Assert.Empty(text.Font.Fallbacks);
    }
}

/// <summary>
/// The page above finds it by its type name and its Name member, so both must be kept in step with
/// that markup.
/// </summary>
public sealed record Visitor(TextWithLocale Name) : IViewModel;
