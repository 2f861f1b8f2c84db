using System.Diagnostics;
using System.Globalization;
using System.Text;
using Keepfall.Engine;

namespace Keepfall.Driving;

static class OwnProgram
{
    /// <summary>Starts this program again, with its output redirected. Options without a value are left out.</summary>
    public static ProcessStartInfo StartInfo(IEnumerable<string> words, params (string Name, object? Value)[] options)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardOutput = true, StandardOutputEncoding = Encoding.UTF8, CreateNoWindow = WindowsConsole.IsClosed,
        };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(OwnProgram).Assembly.Location);
        foreach (var word in words) start.ArgumentList.Add(word);
        foreach (var (option, value) in options.Where(static option => option.Value is not null))
            start.ArgumentList.Add(string.Create(CultureInfo.InvariantCulture, $"{option}={value}"));
        return start;
    }

    /// <summary>Starts this program again for a part of the work. What it prints is printed here.</summary>
    public static Process StartHelper(IEnumerable<string> words, params (string Name, object? Value)[] options)
    {
        var helper = Process.Start(StartInfo(words, options))!;
        helper.OutputDataReceived += static (_, output) =>
        {
            if (output.Data is not null) Console.WriteLine(output.Data);
        };
        helper.BeginOutputReadLine();
        return helper;
    }

    /// <summary>Waits for all helpers. An error in one is an error here too.</summary>
    public static void AwaitHelpers(IEnumerable<Process> helpers)
    {
        foreach (var helper in helpers)
        {
            helper.WaitForExit();
            if (helper.ExitCode != 0) Log.Error($"The fights of another process ended with {helper.ExitCode}.");
            helper.Dispose();
        }
    }
}
