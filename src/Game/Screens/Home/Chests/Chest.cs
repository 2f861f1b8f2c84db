using System.Collections;

namespace Keepfall.Game;

/// <summary>One chest of the home screen, read from its record and its row of the chest table.</summary>
public sealed class Chest(Hashtable record)
{
    public enum State { Locked, Unlocking, Ready }

    /// <summary>Sprite names by "modelid", from 1.</summary>
    static readonly string[] looks = ["wood", "silver", "gold", "crystal", "royal", "tournament", "boss"];
    static readonly Color affordable = "FFEBC1".HexStringToColor(), tooDear = "FF4E36".HexStringToColor();

    public int BoxId => record.GetVal("boxid", 0);

    /// <summary>The server's number of this chest.</summary>
    public int IndexId => record.GetVal("indexid", 0);

    /// <summary>Its slot, from 1.</summary>
    public int Position => record.GetVal("position", 0);
    public State Status => (State)record.GetVal("status", 0);

    /// <summary>0 while it isn't queued.</summary>
    public int QueuePlace => record.GetVal("list_num", 0);
    public Hashtable Row => GamePara.GetPvPPrize(BoxId);
    public int Keys => Row.GetVal("unlockkey", 0);
    public int UnlockTime => Row.GetVal("UnlockTime", 0);
    public int SecondsLeft => Status == State.Unlocking ? (int)(record.GetVal("open_time", 0L) - GamePara.GetServerTimeTick()) : UnlockTime;
    public int Model => Math.Clamp(Row.GetVal("modelid", 1), 1, looks.Length);
    public Sprite? Picture => PictureOf(Model);

    /// <summary>What opening it at once costs: by its keys, or by the time that is left.</summary>
    public int Gems => UsesKeys
        ? Keys * GamePara.gameConfig.GetVal("baoshi_key", 0)
        : (int)Math.Ceiling((double)SecondsLeft / Math.Max(1, GamePara.gameConfig.GetVal("baoshi_time", 1)));

    public string UnlockTimeText => UnlockTime switch { >= 7200 => UnlockTime / 3600 + "小时", >= 61 => UnlockTime / 60 + "分钟", _ => UnlockTime + "秒钟" };

    /// <summary>Whether keys open chests. If not, timers do.</summary>
    public static bool UsesKeys => ZUserData.max_key_num != 0;
    public static int KeysOwned => (ZUserData.instance?.userInfo).GetVal("unlock_key", 0);

    public static Sprite? PictureOf(int model) => ZResTool.GetSprite(ZResTool.AtlasType.box, $"chest-{looks[model - 1]}-large");

    public static void ShowPrice(Label label, int price, int owned)
    {
        label.Text = price.ToString();
        label.Color = owned < price ? tooDear : affordable;
    }
}
