using System.CommandLine;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Commands;

/// <summary>Shared by the commands that play fights without launcher and servers.</summary>
static class FightCommands
{
    static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web)
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>Runs the driver and returns the exit code. The driver may throw a <see cref="UsageException"/>.</summary>
    public static int Run(ParseResult line, Func<GameHost, Task> driver)
    {
        try
        {
            return GameHost.Run(CommonOptions.Read(line) with { FirstScene = static () => HeadlessFight.Prepare() }, driver);
        }
        catch (UsageException e)
        {
            Console.Error.WriteLine(e.Message);
            return UsageException.ExitCode;
        }
    }

    public static void Print(object result) => Console.WriteLine(JsonSerializer.Serialize(result, Json));

    /// <summary>Does work whose frames are neither drawn in the window nor heard.</summary>
    public static T Unseen<T>(Func<T> work)
    {
        var (pictures, sound) = (Pictures.Output, SoundPlayer.Output);
        (Pictures.Output, SoundPlayer.Output) = (null, null);
        try
        {
            return work();
        }
        finally
        {
            (Pictures.Output, SoundPlayer.Output) = (pictures, sound);
        }
    }

    /// <summary>The id as a number, if the content has something of that kind under it.</summary>
    public static int Known(string id, ParadeEntry.Kinds kind) =>
        ParadeEntry.All().Find(entry => entry.Kind == kind && id == $"{entry.Id}")?.Id
        ?? throw new UsageException($"There is no {$"{kind}".ToLowerInvariant()} {id}.\n{List(kind)}");

    public static string List(ParadeEntry.Kinds kind) =>
        $"{kind} ids: {string.Join(", ", ParadeEntry.All().Where(entry => entry.Kind == kind).Select(static entry => $"{entry.Id} {entry.Name}"))}";
}
