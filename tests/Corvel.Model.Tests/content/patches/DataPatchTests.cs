/*
 * Checks how a patch, written as comma-separated lines or as JSON, becomes replacements that
 * select records by id and compute new values for a member. Most tests go through the Replacement
 * helper, which parses one line and expects one replacement from it. That replacement is then
 * asked whether it matches an id, or is given the old value and the wanted type and returns the
 * new value. The tests compare the returned value, so the type passed in decides how the patch
 * text is read.
 */
namespace Corvel.Model.Tests.Content;

public sealed class DataPatchTests
{
    /// <summary>
    /// The members hold separate bits, so the text "Cross,Hungry" can be read as one combined
    /// value, 1 | 2 = 3.
    /// </summary>
    [Flags]
    enum Mood { Calm = 0, Cross = 1, Hungry = 2 }

    /// <summary>
    /// A star at either end stands for any text there. Without one the whole id has to match, so
    /// Boss does not pick Boss_1, and case counts.
    /// </summary>
    [Theory]
    [InlineData("*", "Boss_1", true)]
    [InlineData("Enemy_*", "Enemy_1", true)]
    [InlineData("Enemy_*", "enemy_1", false)]
    [InlineData("*_Boss", "Mire_Boss", true)]
    [InlineData("*_Boss", "Mire_Boss_2", false)]
    [InlineData("*Boss*", "Mire_Boss_2", true)]
    [InlineData("Boss", "Boss_1", false)]
    public void TheSelectorPicksRecordsById(string selector, string id, bool matches) =>
        Assert.Equal(matches, Replacement($"Enemy,Attack,{selector},A,1").IsMatch(id));

    /// <summary>
    /// A replaces, C appends and M multiplies. Whole numbers lose their fraction towards zero: 7 *
    /// 1.5 = 10.5 gives 10 and -7 gives -10. The factor 1.1 is held slightly too small in fixed
    /// point, so 100 becomes 109, not 110. A long also accepts a date, read as Unix milliseconds at
    /// midnight UTC.
    /// </summary>
    [Theory]
    [InlineData("A,Hello", "old", "Hello")]
    [InlineData("absolute,\"a \"\"b\"\", c\"", "old", "a \"b\", c")]
    [InlineData("C,\", again\"", "old", "old, again")]
    [InlineData("A,\"Cross,Hungry\"", Mood.Calm, Mood.Cross | Mood.Hungry)]
    [InlineData("A, TRUE ", false, true)]
    [InlineData("A,-12", 3, -12)]
    [InlineData("M,1.5", 7, 10)]
    [InlineData("M,1.5", -7, -10)]
    [InlineData("M,1.1", 100, 109)]
    [InlineData("M,-2", 5L, -10L)]
    [InlineData("A,1709179200000", 5L, 1709179200000L)]
    [InlineData("A,2024-02-29", 5L, 1709164800000L)]
    public void ValuesAreReadAsTheMemberAsks(string change, object before, object after) =>
        Assert.Equal(after, Replacement("Enemy,Attack,*," + change).GetReplacementValue(before, before.GetType()));

    /// <summary>
    /// Neither type can be an attribute argument, so these cases cannot be theory rows. The list is
    /// quoted because its comma would otherwise split the column.
    /// </summary>
    [Fact]
    public void FixedPointsAndStructuresCanBeReplaced()
    {
        Assert.Equal(new FixedPoint(0.5), Replacement("Enemy,Attack,*,A,0.5").GetReplacementValue(new FixedPoint(3), typeof(FixedPoint)));
        Assert.Equal(new FixedPoint(1.5), Replacement("Enemy,Attack,*,M,0.5").GetReplacementValue(new FixedPoint(3), typeof(FixedPoint)));
        Assert.Equal(new List<int> { 1, 2 }, Replacement("Enemy,Attack,*,A,\"[1,2]\"").GetReplacementValue(null, typeof(List<int>)));
    }

    [Theory]
    [InlineData("Enemy,Attack,*,M,2", "text", "Multiplier value cannot be applied to string.")]
    [InlineData("Enemy,Attack,*,M,2", true, "Multiplier value cannot be applied to bool.")]
    [InlineData("Enemy,Attack,*,M,2", int.MaxValue, "overflow")]
    [InlineData("Enemy,Attack,*,C,2", 1, "Unknown type System.Int32 for concatenation")]
    [InlineData("Enemy,Attack,*,A,", 1.5, "Unknown type System.Double")]
    [InlineData("Enemy,Attack,*,X,2", 1, "Unknown replacement type 'X'")]
    [InlineData("Enemy,Attack,*,A", 1, "needs 5 columns")]
    [InlineData("Enemy,At tack,*,A,2", 1, "Invalid field name At tack")]
    [InlineData("Enemy,Attack,**,A,2", 1, "Invalid id selector value **")]
    [InlineData(",Attack,*,A,2", 1, "Invalid content type name ")]
    public void FaultyPatchesSayWhatIsWrong(string line, object value, string message)
    {
        // Parsing and applying both run inside the lambda, so a row passes whichever of the two
        // steps throws.
        var failure = Assert.ThrowsAny<Exception>(() => Replacement(line).GetReplacementValue(value, value.GetType()));
        Assert.Contains(message, failure.Message);
    }

    [Fact]
    public void ABlockFromAnyEditorGivesOneReplacementALine()
    {
        // The remark and the blank line yield nothing, and both kinds of line ending are accepted.
        // The first data line names no type and takes Enemy from the patch; the second names Hero,
        // which wins.
        var patch = new DataPatch("Enemy", "# faster\r\n\r\n,Speech,*,A,Boo\r\nHero,Speech,*,A,Hm\n", priority: 4);
        Assert.Equal([("Enemy", "Boo", 4), ("Hero", "Hm", 4)], patch.GetReplacements().Select(
            replacement => (replacement.TargetType, (string)replacement.GetReplacementValue("", typeof(string))!, replacement.Priority)));
    }

    /// <summary>
    /// A multiplier may be a plain number or the raw fixed-point value: 98304 / 65536 = 1.5, so 10
    /// becomes 15 either way. In the last row the absolute value takes precedence over
    /// MultipleValues.
    /// </summary>
    [Theory]
    [InlineData("""{"TargetType":"Enemy","Field":"Attack","IdSelector":"*","Multiplier":{"Value":98304}}""", 15)]
    [InlineData("""{"TargetType":"Enemy","Field":"Attack","IdSelector":"*","Multiplier":1.5}""", 15)]
    [InlineData("""{"TargetType":"Enemy","Field":"Attack","IdSelector":"*","AbsoluteNewValue":"7","MultipleValues":"x"}""", 7)]
    public void PatchesAreDocumentsThemselves(string json, int patched)
    {
        var patch = Assert.Single(new JsonSerializer().DeserializeList<DataPatch>(System.Text.Encoding.UTF8.GetBytes(json)));
        Assert.Equal(patched, Assert.Single(patch.GetReplacements()).GetReplacementValue(10, typeof(int)));
    }

    static IValueReplacement Replacement(string line) => new DataPatch("", line, 0).GetReplacements().Single();
}
