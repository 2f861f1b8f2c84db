namespace Keepfall.Game;

/// <summary>The options of a package build, for build tools to read.</summary>
public sealed class MyBuildCheck : Component
{
    public enum Channel
    {
        官包,
        Weskel,
        Tarvon,
        Pexari,
        Nolvet,
        Saphet,
        _Xandu,
        Fendrol,
        Galvix,
    }

    public TestScriptableObject? Data;
    public Novice? novice;
    public HotFixManager? hotFix;
    public MainServer? mainServer;
    public Channel channel;
    public ServerType targetServer = ServerType.外网测试服;
    public SqlDataBaseType targetSql;
    public bool isNovice = true, isHotFix = true, isCreatPara = true, isCreatAB = true;

    /// <summary>The channels whose build settings need a look.</summary>
    public string needCheckHong = "PEXARI,TARVON,WESKEL,NOLVET,SAPHET,_Xandu,Fendrol,Galvix";

    /// <summary>The client has nothing to check.</summary>
    public void Check() { }
}
