using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The game's own code reads the tables and parameters without logging an error.</summary>
public sealed class ReadByGame : ITableRule
{
    public void Check(TableSet tables)
    {
        var source = tables["gamepara"][0].File;
        Log.Written += Note;
        try
        {
            GamePara.LoadConfigsCallBack(Copy(tables.ToFile(["gamepara"])), true);
            GamePara.LoadConfigsCallBack(Copy(tables.ToFile(tables.Names)), false);
        }
        finally
        {
            Log.Written -= Note;
        }

        void Note(string text, string stack, LogKind kind)
        {
            if (kind == LogKind.Error) source.Error($"the game can't read the configuration: {text}");
        }
    }

    /// <summary>Copies the rows, because the game adds columns to those that it reads.</summary>
    static Hashtable Copy(Hashtable file)
    {
        foreach (var name in file.Keys.Cast<string>().ToArray()) file[name] = Array.ConvertAll((object[])file[name]!, row => ((Hashtable)row).Clone());
        return file;
    }
}
