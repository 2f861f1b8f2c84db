/*
 * Runs the parade command over ranges of entries and reads a JSON report from each line that
 * starts with a brace. Each entry must have done something, except the empty slot, and must show
 * no difference between the sides.
 */
using System.Text.Json;

namespace Keepfall.Play.Tests;

public sealed class ParadeCommandTests
{
    const int EmptySlot = 10000;

    [Theory]
    [InlineData("hero")]
    [InlineData("part")]
    [InlineData("10000-29999")]
    [InlineData("30000-49999")]
    [InlineData("50000-99999")]
    public async Task Everything_does_something_without_an_error_and_the_same_from_both_sides(string entries)
    {
        var (code, output) = await GameProcess.Run("", "parade", entries, "--sides");
        Assert.True(code == 0, output);
        var reports = output.Split('\n').Where(static line => line.StartsWith('{'))
            .Select(static line => JsonSerializer.Deserialize<JsonElement>(line)).ToList();
        // The two checks below would pass on an output without reports.
        Assert.NotEmpty(reports);
        Assert.Empty(from report in reports
                     where report.GetProperty("did").GetArrayLength() == 0 && report.GetProperty("id").GetInt32() != EmptySlot
                     select report.GetProperty("id").GetInt32());
        Assert.Empty(from report in reports
                     from difference in report.GetProperty("differs").EnumerateArray()
                     select $"{report.GetProperty("id")}: {difference}");
    }
}
