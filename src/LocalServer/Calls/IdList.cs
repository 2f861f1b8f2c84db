namespace Keepfall.LocalServer;

/// <summary>Reads the lists that clients send as text, such as 0,80021,0.</summary>
static class IdList
{
    public static int[] Parse(string text, char separator = ',') =>
        text.Length == 0 ? [] : Array.ConvertAll(text.Split(separator), entry => int.TryParse(entry, out var id) ? id : throw new RefusedException("列表的格式不对"));
}
