using System.Collections;
using System.Globalization;

namespace Keepfall.Game.Tests;

/// <summary>Base of the tests of lookups: small tables, a player, and a server clock that can be set.</summary>
public abstract class LookupTest : WorldTest
{
    protected LookupTest() => Player = new SceneObject("player").Add<ZUserData>();

    protected ZUserData Player { get; }

    /// <summary>Fills the store with these tables alone, each a text of JSON rows.</summary>
    protected void Tables(params (string Name, string Rows)[] tables)
    {
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(tables), false);
        Errors.Clear();
    }

    protected static void Parameters(params (string Key, string Value)[] parameters) => GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(parameters), true);

    protected void User(params (string Key, object Value)[] record)
    {
        var user = new Hashtable();
        foreach (var (key, value) in record) user[key] = value;
        Player.SetUser(user);
    }

    protected static void At(string time) => GamePara.SetServerTime(Time(time));

    protected static DateTime Time(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);

    protected static int[] Ids(IEnumerable<Hashtable> rows, string column = "id") => [.. rows.Select(row => row.GetVal(column, 0))];
}
