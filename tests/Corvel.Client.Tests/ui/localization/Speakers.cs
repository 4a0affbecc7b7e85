/*
 * Builds the small game that the language tests talk to. The constructor installs the text tables
 * and the font configuration and registers the services, and Start then runs the game's own choice
 * of language and keeps the provider it yields in Texts. Between the two, a test may still set
 * preferences, locales or further services. Await moves the game on frame by frame, since a task
 * may need frames to end.
 */
namespace Corvel.Client.Tests.UI.Localization;

/// <summary>A game that speaks English, German and Thai, knows French only from others, and has started up to its first texts.</summary>
sealed class Speakers : IDisposable
{
    /// <summary>
    /// A test may pass a broken German table. The doubled backslash leaves a written \n in the
    /// text, which the game turns into a line break.
    /// </summary>
    public Speakers(string german = """{"Hello": "Guten\\nAbend", "Lamps": "{0} Lampen", "Craft.R": "Glut"}""")
    {
        Write("en-US", """{"Hello": "Good\\nevening", "Lamps": "{0} lamps", "Craft.R": "Ember"}""");
        Write("de-DE", german);
        Write("th-TH", """{"Hello": "\u0e01\u0e48"}""");
        // French has a font here but no table above, so it serves names of other players and
        // cannot be chosen.
        Screen.Install($"{FontProvider.LanguageConfigurationAddress}.xml", """
            <LanguageConfiguration basePrimaryFont="Title" baseSecondaryFont="Light" baseUserInput="Regular" baseBlackFont="Black" baseLightFont="Light">
              <Languages>
                <Item LanguageCode="en_US" />
                <Item LanguageCode="de_DE" />
                <Item LanguageCode="th_TH" />
                <Item LanguageCode="fr_FR"><Configuration><Secondary><Fallbacks><Item Key="Reading" /></Fallbacks></Secondary></Configuration></Item>
              </Languages>
            </LanguageConfiguration>
            """);
        Configuration = Resources.Load<LanguageConfiguration>(FontProvider.LanguageConfigurationAddress)!;
        Screen.Services
            .RegisterSingleton(Configuration)
            .RegisterSingleton<IAddressableResourceService>(new AddressableResourceService())
            .RegisterSingleton<IUIReload>(new RebindEverything())
            .RegisterSingleton(Stub.Of<IApplicationReload>());
    }

    public TestScreen Screen { get; } = new();
    public LanguageConfiguration Configuration { get; }
    public ILanguageSettingsHelper Settings => Screen.Services.GetSingleton<ILanguageSettingsHelper>()!;
    /// <summary>
    /// Null until Start has run.
    /// </summary>
    public CorvelLocalizationProvider Texts { get; private set; } = null!;

    public Speakers Start()
    {
        // The fonts must be injected and registered before the strategy below runs.
        var fonts = new FontProvider(null, Configuration);
        Screen.Services.Inject(fonts);
        Screen.Services.RegisterSingleton<IFontProvider>(fonts);
        var start = new CorvelLocalizationStrategyProvider(Screen.Services, Configuration).GetStrategyProvider();
        Texts = Await(start.ExecuteStrategyAsync(Screen.Log, CancellationToken.None));
        return this;
    }

    public T Await<T>(Task<T> task)
    {
        Await((Task)task);
        return task.Result;
    }

    public void Await(Task task)
    {
        // A hundred frames of .016 make at most 1.6 seconds of game time, so a task that hangs
        // fails the test instead of blocking it.
        for (var frame = 0; frame < 100 && !task.IsCompleted; frame++) Screen.Step(.016f);
        Assert.True(task.IsCompleted, "It did not end within a hundred frames.");
        // Throws the task's own exception, not a wrapper, so tests can assert its type.
        task.GetAwaiter().GetResult();
    }

    public void Dispose() => Screen.Dispose();

    void Write(string language, string texts) => Screen.Install($"EmbeddedLocalization/embedded-{language}.json", texts);

    sealed class RebindEverything : IUIReload
    {
        /// <summary>
        /// Binding each context again makes its texts be asked for anew, which brings a changed
        /// language onto the page.
        /// </summary>
        public void Reload() => World.FindAll<DataContext>().ForEach(context => context.Bind());
    }
}
