/*
 * Turns the captures of a repeated pattern into a dictionary by position: the first key goes with
 * the first value.
 */
namespace Corvel.Model;

using System.Text.RegularExpressions;

public static class RegexExtensions
{
    /// <summary>Pairs the captures of two groups; a repeated key keeps its last value.</summary>
    public static Dictionary<string, string> GroupCapturesToDictionary(
        this Match match, string keyGroupName, string valueGroupName)
    {
        var keys = match.Groups[keyGroupName].Captures;
        var values = match.Groups[valueGroupName].Captures;
        // A group that captured nothing counts zero, so two such groups give an empty dictionary.
        if (keys.Count != values.Count)
            throw new ArgumentException("GroupCapturesToDictionary method expects both capture collections to be same length");

        var pairs = new Dictionary<string, string>();
        // Keys a, b, a with values 1, 2, 3 give a=3 and b=2.
        for (var i = 0; i < keys.Count; i++)
            pairs[keys[i].Value] = values[i].Value;
        return pairs;
    }
}
