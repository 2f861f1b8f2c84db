using System.Text;

namespace Keepfall.Commands;

/// <summary>For a server, which goes on when nobody can read what it says: its terminal is gone, or the disk with its output is full.</summary>
sealed class LastingConsole(TextWriter console) : TextWriter
{
    public override Encoding Encoding => console.Encoding;

    /// <summary>From now on no line of this program fails for the console's sake.</summary>
    public static void Use()
    {
        Console.SetOut(new LastingConsole(Console.Out));
        Console.SetError(new LastingConsole(Console.Error));
    }

    public override void Write(char value) => Write([value], 0, 1);

    // All other methods end here.
    public override void Write(char[] buffer, int index, int count)
    {
        try
        {
            console.Write(buffer, index, count);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to report it.
        }
    }
}
