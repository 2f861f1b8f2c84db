namespace Keepfall.Game;

/// <summary>The raid room's rules and its players.</summary>
[Placeholder("boss raid")]
public sealed class DBReadyPanel : Component
{
    const int HighestLevel = 10;

    public string RoomName { get; private set; } = "";

    public string LevelLimit { get; private set; } = "";

    public string PassWord { get; private set; } = "";

    /// <summary>The second player is ready.</summary>
    public bool Ready { get; private set; }

    public void SetReadyStatus(bool ready) => Ready = ready;

    public void SetRoomName(string name) => RoomName = name;

    /// <summary>Takes the limit as the server writes it: 1 is none.</summary>
    public void SetLevelLimit(string level) => LevelLimit = int.TryParse(level, out var number) && number > 1
        ? number > HighestLevel ? "10以上" : number + "级"
        : "无";

    public void SetRoomPassWord(string passWord) => PassWord = passWord;
}
