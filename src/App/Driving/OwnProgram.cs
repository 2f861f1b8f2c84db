using System.Diagnostics;
using System.Globalization;

namespace Keepfall.Driving;

static class OwnProgram
{
    /// <summary>Starts this program again, with its output redirected. Options without a value are left out.</summary>
    public static ProcessStartInfo StartInfo(IEnumerable<string> words, params (string Name, object? Value)[] options)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(OwnProgram).Assembly.Location);
        foreach (var word in words) start.ArgumentList.Add(word);
        foreach (var (option, value) in options.Where(static option => option.Value is not null))
            start.ArgumentList.Add(string.Create(CultureInfo.InvariantCulture, $"{option}={value}"));
        return start;
    }
}
