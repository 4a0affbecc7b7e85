/*
 * Checks how times and large numbers become text, partly by calling TimerFormatter and
 * MetricPrefixFormatter directly and partly through bindings on a small screen. The constructor
 * registers the clock, the texts and the formatter before a test shows anything, because the
 * bindings take them from the screen's services. Time stands still until a test sets clock.Time,
 * and the bindings react in the next screen.Step. FakeTexts answers with the key and its
 * arguments, so most expected strings show which key was chosen rather than real wording.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Reflection;
using Newtonsoft.Json;

public sealed class TimeAndNumberTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Box box = new();
    readonly FakeTexts texts = new(shownArguments: 4);
    readonly ServiceClock clock;

    public TimeAndNumberTests()
    {
        // The proxy is one object with two faces: it implements ICommandPipeline and derives from
        // ServiceClock. Setting clock.Time therefore changes the very service that the screen has
        // registered.
        var pipeline = DispatchProxy.Create<ICommandPipeline, ServiceClock>();
        clock = (ServiceClock)(object)pipeline;
        screen.Services.RegisterSingleton(pipeline).RegisterSingleton<ILocalizationProvider>(texts).RegisterSingleton(new MetricPrefixFormatter(texts));
    }

    public void Dispose() => screen.Dispose();

    SceneObject Show(string content, object? value)
    {
        box.Value = value;
        return screen.Show($"""<Object><DataContext AssociatedViewModelType="Box" /><Object name="It">{content}</Object><Object name="A" /></Object>""", box).Find("It")!;
    }

    /// <summary>
    /// The largest unit that isn't zero picks the key, and the four arguments are days, hours,
    /// minutes and seconds. A span below zero is written as zero seconds, not as a negative time.
    /// </summary>
    [Theory]
    [InlineData("1.03:05:00", "Generic.Timer.Days 1 3 5 0")]
    [InlineData("03:05:00", "Generic.Timer.Hours 0 3 5 0")]
    [InlineData("00:01:00", "Generic.Timer.Minutes 0 0 1 0")]
    [InlineData("00:00:59", "Generic.Timer.Seconds 0 0 0 59")]
    [InlineData("-00:00:59", "Generic.Timer.Seconds 0 0 0 0")]
    public void ASpanIsWrittenInItsLargestUnits(string span, string expected) =>
        Assert.Equal(expected, TimerFormatter.GetFormattedText(TimeSpan.Parse(span), texts));

    /// <summary>
    /// With the shipped English texts a part that is zero is left out, and days are followed by
    /// hours at most: 2 days and 59 minutes give "2d".
    /// </summary>
    [Theory]
    [InlineData("12:00:00", "12h")]
    [InlineData("12:05:00", "12h 5m")]
    [InlineData("2.00:59:00", "2d")]
    [InlineData("2.01:00:00", "2d 1h")]
    public void WholeHoursAndDaysStandAlone(string span, string expected)
    {
        var early = JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/EmbeddedLocalization/embedded-en-US.json")))!;
        Assert.Equal(expected, TimerFormatter.GetFormattedText(TimeSpan.Parse(span), ShippedTexts.Provide(early)));
    }

    /// <summary>
    /// Parts of a second are cut off. Counting down from 2500 ms shows 2, then 1 at 1500 ms, then 0
    /// once the time is 500 ms past. Counting up from a start 1500 ms ago shows 1, 2 at 2500 ms and
    /// 4 at 4500 ms.
    /// </summary>
    [Theory]
    [InlineData("", 2500, "Generic.Timer.Seconds 0 0 0 2", "Generic.Timer.Seconds 0 0 0 1", "Generic.Timer.Seconds 0 0 0 0")]
    [InlineData("bindingType='CountUp'", -1500, "Generic.Timer.Seconds 0 0 0 1", "Generic.Timer.Seconds 0 0 0 2", "Generic.Timer.Seconds 0 0 0 4")]
    public void ATimerFollowsTheServicesClock(string settings, long fromNow, string first, string afterOneSecond, string afterThree)
    {
        var text = Show($"<Text /><TimerBinding AssociatedMember='Value' {settings} />", clock.Time + fromNow).Get<Text>()!;
        Assert.Equal(first, text.Value);
        Assert.Equal(afterOneSecond, After(1000));
        Assert.Equal(afterThree, After(2000));

        // The clock alone changes nothing on the screen; the frame after it writes the new text.
        string After(long milliseconds)
        {
            clock.Time += milliseconds;
            screen.Step(.016f);
            return text.Value;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnObjectChangesWhenItsTimeHasCome(bool deactivate)
    {
        // Until its time comes the target has the opposite state, so an object to be deactivated
        // is active first. The moment itself counts: exactly 10 later the switch is made.
        var target = Show($"<TimedSetActiveBinding AssociatedMember='Value' targetObject='A' deactivateTarget='{deactivate}' />", clock.Time + 10).Parent!.Find("A")!;
        screen.Step(.016f);
        Assert.Equal(deactivate, target.ActiveSelf);

        clock.Time += 10;
        screen.Step(.016f);
        Assert.Equal(!deactivate, target.ActiveSelf);
    }

    /// <summary>
    /// The last argument is the limit from which a number is shortened, the one before it the count
    /// of decimals. 1999999 becomes 1.99 million, since rounding would show 2.00. Negative numbers
    /// stay as they are, however large.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10000, "10MetricPrefix.Point00MetricPrefix.Thousand")]
    [InlineData(1999999, "1MetricPrefix.Point99MetricPrefix.Million")]
    [InlineData(-50000, "-50000")]
    public void LargeNumbersAreCutAndNeverRoundedUp(long number, string expected) =>
        Assert.Equal(expected, new MetricPrefixFormatter(texts).Truncate(number, 2, 10000));

    /// <summary>
    /// Up to 99999 the digits are written out in groups parted by a thin space. From there three
    /// digits remain and the rest is cut, so 999950 is 999 thousand and never 1000 thousand.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(99999, "99\u2009999")]
    [InlineData(-1500, "-1\u2009500")]
    [InlineData(120000, "120MetricPrefix.Thousand")]
    [InlineData(999950, "999MetricPrefix.Thousand")]
    [InlineData(1_299_999, "1MetricPrefix.Point29MetricPrefix.Million")]
    public void LongNumbersAreWrittenInFullAndVeryLongOnesInThreeDigits(long number, string expected) => Assert.Equal(expected, new MetricPrefixFormatter(texts).Truncate3MainDigits(number));

    /// <summary>
    /// The percent format multiplies by 100: 1/30 becomes 3.33, one decimal is kept, and the point
    /// is replaced by the text under MetricPrefix.Point.
    /// </summary>
    [Fact]
    public void ANumberWithinATextHasTheSignsOfTheLanguage() =>
        Assert.Equal("3,3 %", ShippedTexts.Provide(new Dictionary<string, string> { ["Share"] = "{0:0.# %}", ["MetricPrefix.Point"] = "," }).Get("Share", 1 / 30f));

    [Fact]
    public void ACounterFollowsTheLanguage()
    {
        var text = Show("<Text /><MetricAnimatedBinding AssociatedMember='Value' />", 15000L).Get<Text>()!;
        Assert.Equal("15MetricPrefix.Point00MetricPrefix.Thousand", text.Value);

        // The number in the box doesn't change, so when this foreign text is overwritten, the
        // change of language must have done it.
        text.Value = "in another language";
        texts.Language = "de-DE";
        screen.Step(.1f, frames: 3);

        Assert.Equal("15MetricPrefix.Point00MetricPrefix.Thousand", text.Value);
    }
}
