namespace Corvel.Client.Tests.UI.Localization;

public sealed class FontTests
{
    /// <summary>Developers read the assets where they are written, and what the build makes beside the program.</summary>
    [Fact]
    public void DevelopersHaveEveryLanguageToo()
    {
        using var world = new World(AppFolders.Temporary().WithSourceAssets());
        KnownTypes.Register(typeof(LanguageConfiguration).Assembly);
        Assert.Contains(CorvelLanguageCode.en_US, Resources.Load<LanguageConfiguration>("fonts/LanguageConfiguration")!.SupportedLanguages);
    }

    /// <summary>Also on a machine without fonts. A sign that Japan and China share is drawn as each is used to.</summary>
    [Theory]
    [InlineData(CorvelLanguageCode.en_US, "Noto Sans SC")]
    [InlineData(CorvelLanguageCode.zh_CN, "Noto Sans SC")]
    [InlineData(CorvelLanguageCode.zh_TW, "Noto Sans TC")]
    [InlineData(CorvelLanguageCode.ja_JP, "Noto Sans JP")]
    public void TheGameHasEverySignOfEveryLanguage(CorvelLanguageCode reader, string fontOfBones)
    {
        using var world = new World();
        KnownTypes.Register(typeof(LanguageConfiguration).Assembly);
        var font = Sentences.FontOf(reader);

        Assert.Equal(fontOfBones, font.FaceFor('骨').Typeface.FamilyName);
        foreach (var sign in Sentences.All.Values.SelectMany(sentence => sentence.EnumerateRunes()))
            Assert.True(font.FaceFor(sign.Value) is var face && face.Has(sign.Value) && face.Name.Contains("Sans"), $"{reader}: {sign}");
    }
}
