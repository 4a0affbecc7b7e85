namespace Corvel.Client.Tests.App.Boot;

public sealed class BuildConfigurationTests
{
    [Theory]
    [InlineData("3.14.2", "3.14")]
    [InlineData("2.0.11-hotfix-2", "2.0")]
    [InlineData("7", "7")]
    [InlineData("", "")]
    public void TheGameServiceHearsTheFirstTwoNumbersOfTheVersion(string version, string expected) =>
        Assert.Equal(expected, new BuildConfiguration { ServerVersion = version }.RuntimeServerVersion);

    [Fact]
    public void TheFirstSettingOfANameDecidesAndMustFitItsType()
    {
        var build = new BuildConfiguration
        {
            CustomRuntimeSettings =
            [
                new() { Name = "Minutes", Value = "ten" }, new() { Name = "Minutes", Value = "10" },
                new() { Name = "Capture", Value = "TRUE" }, new() { Name = "Digit", Value = "1" },
            ],
        };
        Assert.False(build.TryGetCustomRuntimeSetting("Minutes", out int _));
        Assert.True(build.TryGetCustomRuntimeSetting("Capture", out bool capture) && capture);
        Assert.False(build.TryGetCustomRuntimeSetting("capture", out bool _));
        Assert.False(build.TryGetCustomRuntimeSetting("Digit", out bool _));
        Assert.True(build.TryGetCustomRuntimeSetting<string>("Digit", out var digit) && digit == "1");
    }

    [Fact]
    public void TheShippedGameHasAProfileForItsBranch()
    {
        using var world = new World();
        KnownTypes.Register(typeof(BuildConfiguration).Assembly);
        Assert.NotEmpty(BuildConfiguration.Active.GameCode);
    }
}
