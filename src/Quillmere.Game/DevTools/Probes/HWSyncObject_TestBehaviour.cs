/*
 * Runs three groups of checks when the component starts and logs a line for each result. Framed
 * puts a start and an end line around a group, and Check and Compare write a pass as information
 * and a failure as an error. A failed check doesn't stop those after it. The groups share no
 * state, so their order is free.
 */
using System.Security.Cryptography;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.DevTools;

/// <summary>Checks on the device itself that JSON, digests and value trees work, and writes what it finds to the log.</summary>
public sealed class HWSyncObject_TestBehaviour : Component
{
    protected override void OnStart()
    {
        Framed("MiniJson Encoding", Test_MiniJson.RunTest_Encoding);
        Framed("SHA256 Hash", Test_Hash.RunTest_Sha256);
        Framed("HWSyncData", Test_HWSyncData.TestSyncData);
    }

    /// <summary>
    /// Nothing is caught here: a test that throws leaves its end line out and keeps the tests after
    /// it in OnStart from running.
    /// </summary>
    private static void Framed(string name, Action test)
    {
        Reports.Info($" ===== START TEST: {name} =====");
        test();
        Reports.Info($" ===== END TEST: {name} =====");
    }

    private static void Check(string what, bool holds, string details = "")
    {
        if (holds)
            Reports.Info($"{what}: PASSED!");
        else
            Reports.Error($"{what}: FAILED!{details}");
    }

    /// <summary>
    /// Equality is exact, for floats too, so a value must come through unchanged to the last bit.
    /// </summary>
    private static void Compare<T>(string what, T expected, T result) =>
        Check(what, Equals(expected, result), $"  expected={expected}  result={result}");

    public static class Test_MiniJson
    {
        private const string Document = """
            { "array": [1.44,2,3,"hello",15], "obj": {"key1":"value1", "key2":256},
              "str": "The quick brown fox \"jumps\" over the lazy dog.", "unicode": "ぁ Menú sesión",
              "int": 65536, "float": 3.1415926, "b": true, "null": null }
            """;

        /// <summary>
        /// What Document must become when written again: no spaces between the parts, the same
        /// order of keys, and 3.1415926 as 3.1415925, the shortest text for the nearest float.
        /// </summary>
        private const string Compact = """{"array":[1.44,2,3,"hello",15],"obj":{"key1":"value1","key2":256},"str":"The quick brown fox """
            + """\"jumps\" over the lazy dog.","unicode":"ぁ Menú sesión","int":65536,"float":3.1415925,"b":true,"null":null}""";

        public static void RunTest_Encoding()
        {
            var root = new HWSyncObject(Document);
            Check("decode int", root.GetInt("int") == 65536);
            // The pattern matches a boxed float alone; the same number held as a double would
            // fail.
            Check("decode float", root.GetValue("array") is System.Collections.IList { Count: > 0 } array && array[0] is 1.44f);
            Check("decode string", root.GetString("str") == "The quick brown fox \"jumps\" over the lazy dog.");
            Check("decode unicode", root.GetString("unicode") == "ぁ Menú sesión");
            // The inner object is written and parsed again before it is read, so this covers
            // writing a part of a tree as well.
            Check("decode nested int", new HWSyncObject(root.GetSyncObject("obj").WriteToJson()).GetInt("key2") == 256);
            // Both texts are logged before they are compared, so a mismatch can be found by eye.
            Reports.Info(root.WriteToJson());
            Reports.Info(Compact);
            Check("re-encode json", root.WriteToJson() == Compact);
        }

        public static void RunTest_IntKeys() => Framed("Does MiniJson support int keys?", static () =>
        {
            // A null means that the text could not be read. That is logged as a warning, not as an
            // error like a failed Check.
            if (Services.Rest.HWRESTUtils.TryParse<Dictionary<string, object>>("""{ 1: [1.44,2,3,"hello",15], 2: {"key2":256} }""") is null)
                Reports.Warning("FAILED: MiniJSON does NOT support int keys.");
            else
                Reports.Info("PASSED: MiniJSON supports int keys!");
        });
    }

    public static class Test_Hash
    {
        /// <summary>
        /// The digest of the nine digits in Base64, which both ways of hashing must give.
        /// </summary>
        private const string Reference = "FeKw08M4keuw8e9gnsQZQgwg4yDOlMZfvIwzEkSOsiU=";

        public static void RunTest_Sha256()
        {
            using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            // Three appended pieces must hash like the joined text, as the digest depends on the
            // bytes and not on how they are split.
            digest.AppendData("123"u8);
            digest.AppendData("456"u8);
            digest.AppendData("789"u8);
            Tell("multi-hash", digest.GetHashAndReset());
            Tell("single-hash", SHA256.HashData("123456789"u8));

            static void Tell(string what, byte[] hash)
            {
                Reports.Info(Convert.ToBase64String(hash));
                Check(what, Convert.ToBase64String(hash) == Reference);
            }
        }
    }

    public static class Test_HWSyncData
    {
        /// <summary>
        /// The whole-number keys of the tree appear as quoted names, since JSON allows no other
        /// kind.
        /// </summary>
        private const string Json = """{"0":3,"1":3.14159,"2":true,"3":{"0":345,"1":7.89,"2":true}}""";

        public static void TestSyncData()
        {
            var tree = new HWSyncObject { [0] = 3, [1] = 3.14159f, [2] = true };
            tree.SetValue((SyncKey)3, new HWSyncObject { [0] = 345, [1] = 7.89f, [2] = true });
            CompareValues("", tree, 3, 3.14159f);
            // Key 4 was not set above; reading it must give 0 and not throw.
            Check("missing value", tree.GetInt(4) == 0);
            CompareValues("nested ", tree.GetSyncObject(3), 345, 7.89f);
            Reports.Info(tree.WriteToJson());
            Check("json encoding", tree.WriteToJson() == Json);
            // The same values must come back from text, so 3.14159 has to parse to the very float
            // that was stored.
            CompareValues("decoded ", new HWSyncObject(Json), 3, 3.14159f);
            try
            {
                tree.GetFloat(0); // it converts numbers of every kind, so this check fails
                Reports.Error("invalid value: FAILED!  expected InvalidCastException, got nothing.");
            }
            catch (InvalidCastException exception)
            {
                // Here the exception is the pass.
                Reports.Info($"invalid value: PASSED!  Exception caught: {exception.Message}");
            }
        }

        /// <summary>
        /// The tree must hold a whole number at 0, a fraction at 1 and true at 2.
        /// </summary>
        private static void CompareValues(string which, HWSyncObject tree, int whole, float fraction)
        {
            Compare($"{which}int", whole, tree.GetInt(0));
            Compare($"{which}float", fraction, tree.GetFloat(1));
            Compare($"{which}bool", true, tree.GetBool(2));
        }
    }
}
