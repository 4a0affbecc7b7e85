/*
 * Looks up config values by key and requested type, against one small document that the tests
 * share as JSON. A key that exists but lacks the requested kind gives that type's default, whereas
 * a missing key throws or makes TryFindConfig return false.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ConfigProviderTests
{
    readonly ConfigProvider config = new(ContentReader.Read<ConfigContainer>("""
        {'ConfigDefinition': [{'Id': 'Mixed', 'LongValue': 5, 'StringValue': 'five'}, {'Id': 'Blank', 'StringValue': '   '},
                              {'Id': 'Half', 'FixedPointValue': 0.5}, {'Id': 'BulletinBoard.MaxQuestNameOptions', 'LongValue': 4294967301}]}
        """));

    [Fact]
    public void AKeyGivesAValueOfEachKind()
    {
        Assert.Equal(5, config.GetConfig<long>("Mixed"));
        Assert.Equal("five", config.GetConfig<string>("Mixed"));
        Assert.False(config.GetConfig<bool>("Mixed"));
        Assert.Equal(0, config.GetConfig<int>("Mixed")); // whole numbers have 64 bits
        Assert.Equal("", config.GetConfig<string>("Blank"));
        Assert.Equal(0.5, config.GetConfig<FixedPoint>("Half"));
        // The stored 4294967301 is 2^32 + 5, so keeping its low 32 bits gives 5.
        Assert.Equal(5, config.GetMaxLocalizationId());
    }

    [Fact]
    public void AMissingKeyIsAnError()
    {
        Assert.False(config.TryFindConfig<string>("Gone", out var text));
        Assert.Equal("", text);
        Assert.Equal("Config Gone was not found.",
            Assert.Throws<KeyNotFoundException>(() => config.GetConfig<string>("Gone")).Message);
    }
}
